-- The experience trial: recruits take the place of those who have been routed.
local waves = require("common.waves")

return function() waves({ 50001, 50002, 50003, 50007 }, 7, 0) end
