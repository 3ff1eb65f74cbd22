-- A world boss's troops come without end, and hit harder the more of them have fallen.
local waves = require("common.waves")

return function() waves({ 51001, 51002, 51003, 51004 }, 7, 0.1) end
