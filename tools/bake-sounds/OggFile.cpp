/*
 * Converts between samples in memory and Ogg Vorbis files. Writing passes blocks of samples
 * through the encoder, whose packets are gathered into pages and appended to one string, which
 * goes to disk only at the end. Reading decodes block by block into a sound that always has two
 * sides. The calls to the library depend on each other's state and must keep their order.
 */
#include "tools/bake-sounds/OggFile.hpp"

#include <vorbis/vorbisenc.h>
#include <vorbis/vorbisfile.h>

#include "engine/core/Content.hpp"

static void Append(std::string& file, const ogg_page& page) {
    file.append(reinterpret_cast<char*>(page.header), size_t(page.header_len));
    file.append(reinterpret_cast<char*>(page.body), size_t(page.body_len));
}

bool WriteOgg(const std::string& file, const Stereo& sound, bool isStereo, float quality) {
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, isStereo ? 2 : 1, sampleRate, quality) != 0) return false;
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state state;
    vorbis_analysis_init(&state, &info);
    vorbis_block block;
    vorbis_block_init(&state, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);  // a constant id, so that the file is always the same

    std::string text;
    ogg_packet packet, names, books;
    ogg_page page;
    // The three header packets must come first. The flush ends their page early, since the format
    // wants the audio to begin on a page of its own.
    vorbis_analysis_headerout(&state, &comment, &packet, &names, &books);
    for (ogg_packet* header : {&packet, &names, &books}) ogg_stream_packetin(&stream, header);
    while (ogg_stream_flush(&stream, &page)) Append(text, page);

    // `size` starts at 1 only to enter the loop. 10000 samples are passed on as 4096, 4096, 1808
    // and finally 0.
    for (size_t at = 0, size = 1; size > 0; at += size) {
        size = std::min<size_t>(4096, sound.Size() - at);
        float** room = vorbis_analysis_buffer(&state, int(size));
        for (size_t i = 0; i < size; i++) {
            if (isStereo) {
                room[0][i] = sound.left[at + i];
                room[1][i] = sound.right[at + i];
            } else room[0][i] = (sound.left[at + i] + sound.right[at + i]) / 2;
        }
        vorbis_analysis_wrote(&state, int(size));  // a size of 0 marks the end
        // One call may complete several blocks or none, and the same holds for packets and pages,
        // so each stage is emptied before more samples follow.
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page)) Append(text, page);
            }
        }
    }
    while (ogg_stream_flush(&stream, &page)) Append(text, page);
    // Cleared in reverse order of creation: the block refers to the state, and the state to
    // `info`, which must therefore go last.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return WriteFile(file, text);
}

Stereo ReadOgg(const std::string& file) {
    Stereo sound;
    OggVorbis_File input;
    if (ov_fopen(file.c_str(), &input) != 0) return sound;
    // For a mono file `channels - 1` is 0, so both sides receive the same samples.
    int channels = ov_info(&input, -1)->channels, part = 0;
    float** samples = nullptr;
    // A count of 0 is the end and a negative one an error. Both stop the loop and keep what has
    // been read so far.
    for (long count; (count = ov_read_float(&input, &samples, 4096, &part)) > 0;) {
        sound.left.insert(sound.left.end(), samples[0], samples[0] + count);
        sound.right.insert(sound.right.end(), samples[channels - 1], samples[channels - 1] + count);
    }
    ov_clear(&input);
    return sound;
}
