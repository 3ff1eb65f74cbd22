-- A world boss's troops respawn endlessly, and their attack grows with the number killed.
local waves = require("common.waves")

local ZHANG_JUE = 50015
local turbans, xiliang = { 50001, 50002, 50003, 50004 }, { 51001, 51002, 51003, 51004 }

return function() waves(bp_findLegionById(false, ZHANG_JUE) ~= 0 and turbans or xiliang, 7, 0.1) end
