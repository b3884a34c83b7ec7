#pragma once
#include "engine/core/Enum.hpp"

// How the showing of an ad ended.
ENUM(AdsCallbackType, Failed, Skipped, Finished, NotAvailable)
