-- The experience trial: defeated legions are replaced by new ones.
local waves = require("common.waves")

return function() waves({ 50001, 50002, 50003, 50007 }, 7, 0) end
