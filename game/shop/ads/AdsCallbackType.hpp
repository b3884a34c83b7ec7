#pragma once
#include "engine/core/Enum.hpp"

// The ways in which an ad can end.
ENUM(AdsCallbackType, Failed, Skipped, Finished, NotAvailable)
