// Names used in analytics events: the sources of items, and the buttons that players press.
#pragma once

// Holds the words of analytics events as constants, so that a misspelt constant fails to compile
// instead of sending a new name. One list macro produces the bulk of them: an entry becomes a
// constant whose text is its own name. The constants written out after the list are those whose
// text differs from their name. The lookup at the end chooses among the four ticket words of the
// list by ticket type.
enum class TicketType : int;

// All members are static, so no object is needed. The constants point to string literals, which
// live as long as the program, so they can be kept without copying and must not be freed. Compare
// them by content: two equal texts need not have the same address.
class AnalyticsConstants {
public:
    // clang-format off
#define ANALYTICS_WORDS(X) \
    X(victory) X(first_victory) X(lose) X(reward_video) X(interstitial) X(ads_impression) X(ads_complete) X(ads_button_show) \
    X(iap_sdk) X(iap_click) X(level_unlocked) X(earn_currency) X(spend_currency) X(purchase_fail) X(content) X(gem) X(coin) \
    X(day_playing) X(stamina) X(weapon_key) X(equipment_key) X(rune_key) X(reforgingStone) X(magic_dust) X(open_gacha_weapon) \
    X(open_gacha_equipment) X(open_gacha_rure) X(gacha_reward) X(shop_buy_gem) X(shop_buy_coin) X(shop_monthly_pack) \
    X(shop_super_monthly_pack) X(shop_exper_pack) X(shop_starter_pack) X(flash_sale) X(event_rate_up_free) X(event_rate_up_1) \
    X(event_rate_up_2) X(event_rate_up_3) X(event_rate_up_4) X(event_rate_up_darirav_set_5) X(leonard_bundle_1) \
    X(leonard_bundle_2) X(leonard_pack) X(hero_upgrade_skill) X(exp_account) X(exp_unit) X(send_item) X(first_clear_reward) \
    X(extend_slot_item_gear) X(send_all_item) X(enhance_item) X(enhance_stone) X(enhance_item_awaken) X(enhancement_crystal) \
    X(achievement) X(daily_quest) X(weeky_quest) X(email) X(popup_stage_battle) X(nft_run) X(nft_change) X(test) X(refining) \
    X(promote) X(awakening) X(awakening_stone) X(smelting_equipment) X(fuse_equipment) X(demon_seed) X(tower_key) X(check_in) \
    X(change_name) X(normal_ticket) X(premium_ticket) X(skull_ticket) X(rune_ticket) X(hide_chest) X(revive_hero) \
    X(ads_main_menu) X(ads_shop_gem) X(ads_shop_coin) X(ads_shop_stamina) X(ads_gacha_normal) X(ads_gacha_premium) \
    X(ads_revive_hero) X(ads_tower_key) X(ads_clear_campaign) X(panel_floor_tower) X(panel_victory_tower) X(retry_tower) \
    X(shop_tower) X(purify_tower) X(tutorial_step) X(tutorial_begin) X(tutorial_complete) X(tutorial_kill_boss) X(step) \
    X(stage_id) X(result) X(placement_type) X(day_realtime_playing) X(stage_current) X(game_first_open) X(type) X(location) \
    X(complete) X(number) X(show_rating) X(show_rating_5star) X(victory_campaign_retry) X(victory_campaign_next) \
    X(victory_daily_dungeon) X(remain_paid_daily_dungeon) X(premium_version) X(button_click) X(category) X(name) X(code) \
    X(glory_badge) X(shop_survival) X(survival_achievement) X(survival_quest) X(survival_stamina) X(survival_reward_ranking) \
    X(arena_coin) X(arena_stamina) X(arena_shop) X(arena_ads_stamina) X(arena_achievement) X(arena_quest) X(arena_battle) \
    X(arena_battle_victory) X(arena_battle_defeat) X(arena_reward_ranking) X(battle_pass_account) X(battle_pass_account_free) \
    X(battle_pass_account_paid) X(battle_pass_campaign_1_hard) X(battle_pass_campaign_1_nightmare) \
    X(battle_pass_campaign_2_normal) X(battle_pass_campaign_2_hard) X(battle_pass_campaign_2_nightmare) \
    X(battle_pass_campaign_3_normal) X(battle_pass_campaign_3_hard) X(battle_pass_campaign_3_nightmare) \
    X(battle_pass_campaign_4_normal) X(battle_pass_campaign_4_hard) X(battle_pass_campaign_4_nightmare) \
    X(battle_pass_campaign_1_free) X(battle_pass_campaign_1_paid) X(battle_pass_campaign_2_free) \
    X(battle_pass_campaign_2_paid) X(battle_pass_campaign_3_free) X(battle_pass_campaign_3_paid) \
    X(battle_pass_campaign_4_free) X(battle_pass_campaign_4_paid) X(monthly_card) X(super_monthly_card) X(daily_bundle_free) \
    X(daily_bundle_1) X(daily_bundle_2) X(daily_bundle_3) X(daily_bundle_4) X(daily_bundle_5) X(weekly_bundle_1) \
    X(weekly_bundle_2) X(weekly_bundle_3) X(weekly_bundle_4) X(weekly_bundle_5) X(weekly_bundle_free) X(blacksmith_rune_fuse) \
    X(blacksmith_extract_rune) X(panel_victory_equipment_trial) X(event_hero_4_path_free) X(event_hero_4_path_paid) \
    X(quest_battle_battle_add_level) X(quest_battle_pass_daily_quest) X(quest_battle_pass_weekly_quest) X(new_commer_login) \
    X(new_commer_quest) X(new_commer_quest_reward) X(new_commer_level_up) X(new_commer_gacha) X(new_commer_bundle) \
    X(boss_raid_key) X(boss_raid_summon) X(total_purchase) X(open_equipment_piece) X(account_level) X(power) \
    X(community_discord) X(shop) X(user_id) X(device_id) X(ult_equipment) X(legend_equipment) X(battle_info) X(hero_id) \
    X(hero_level) X(hero_level_up) X(skill_level_up) X(weapon_id) X(helmet_id) X(armor_id) X(boost_id) X(amulet_id) X(ring_id) \
    X(skill_0_id) X(skill_1_id) X(skill_2_id) X(skill_3_id) X(hero) X(state) X(source) X(subject_id) X(subject_level) \
    X(equipment) X(item_id) X(item_level) X(item_star) X(battle_id) X(star) X(wave) X(rank) X(reforg_stone) X(skin) \
    X(equipment_level_up) X(ad_unit) X(equipment_id) X(campaign) X(community) X(graphic) X(language) X(discord_group) \
    X(facebook_fanpage) X(facebook_group) X(twitter) X(low) X(medium) X(high) X(none) X(language_click) \
    X(language_loading_click) X(main_menu) X(account_info) X(quest) X(setting) X(gacha) X(reward_ads) X(mainmenu_event) \
    X(inventory) X(blacksmith) X(rune) X(tower) X(daily_dungeon) X(leonard_bundle) X(rune_bundle) X(zizovu_bundle) X(skill) \
    X(boss_raid) X(tournament) X(battle_pass) X(new_comer) X(non_pay_user) X(reforge_bundle) X(remove_ads) X(more_gem) \
    X(more_coin) X(event_gacha_weapon) X(event_gacha_equipment) X(premium) X(normal) X(gacha_flash_sale) X(profile) X(save) \
    X(load) X(game_play) X(retry) X(next) X(equipment_trial) X(arena) X(survival) X(defeat) X(resume) X(stage) X(replay)
    // clang-format on
#define X(word) static constexpr const char* word = #word;
    // Expands the list with the X defined just above: X(gem) becomes a constant gem with the text
    // "gem". Renaming an entry therefore also changes what is sent. An entry must be a valid
    // identifier and occur once, since a second one would declare the same member again. Each line
    // of the list but the last needs its closing backslash. Both macros are undefined afterwards,
    // so that they do not reach the files that include this header.
    ANALYTICS_WORDS(X)
#undef X
#undef ANALYTICS_WORDS
    static constexpr const char* shop_buy_energy = "shop_buy_stamina";
    // The text drops the prefix of the name, so the list cannot produce this constant.
    static constexpr const char* blacksmith_reforging = "reforging";
    // Has the same text as battle_pass_campaign_1_free in the list, so the two cannot be told
    // apart once sent. The hard and nightmare words of this campaign have texts of their own.
    static constexpr const char* battle_pass_campaign_1_normal = "battle_pass_campaign_1_free";
    // The underscore belongs to the name only; the text matches the "kill" field that
    // GameAnalytics::LevelEnd sends.
    static constexpr const char* kill_ = "kill";
    // Here the text has the extra underscore and the name does not, so a suffix can be appended
    // without a separator.
    static constexpr const char* more_ticket = "more_ticket_";

    // The result is never null, but it is empty for a type that has no word, so a caller that
    // builds an event name from it may want to check. A new ticket type needs both an entry in the
    // list and a case in the switch.
    static const char* GetAnalyticsConstants(TicketType ticketType);
};
