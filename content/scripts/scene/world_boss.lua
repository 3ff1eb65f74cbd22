-- A world boss's troops respawn endlessly, and their attack grows with the number killed.
local waves = require("common.waves")

return function() waves({ 51001, 51002, 51003, 51004 }, 7, 0.1) end
