// A design sheet with a row for each stage or floor, of which the tool fills in some columns.
#pragma once
#include <string>
#include <vector>

class Sheet {
public:
    explicit Sheet(const std::string& path);  // such as "CampaignData/Power"
    std::vector<int> Column(const std::string& name) const;
    void Write(const std::string& name, const std::vector<int>& values);

private:
    std::string file, text;
};
