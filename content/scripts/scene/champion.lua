-- The hero trial: the champion's attack grows over time.
local states = require("common.states")

local INTERVAL, TIMES, PART = 15, 8, 0.15

return function()
  local rage = 0
  sys_startTimer("rage", INTERVAL, TIMES, function()
    rage = rage + PART
    bp_legionsForeach(false, function(champion) states.change(champion, StatID.atk, rage, INTERVAL) end)
  end)
end
