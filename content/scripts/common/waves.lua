-- Endless defenders for score battles. Dead legions are replaced every few seconds.
local states = require("common.states")

local INTERVAL, WAVES = 3, 100
local lanes = { 2, 1, 3, 0, 4 }

-- kinds: the battle's reinforcement types. size: number of legions on the field at once. growth: the fraction by which each new legion's attack
-- exceeds the previous one's.
return function(kinds, size, growth)
  local sent = 0
  sys_startTimer("waves", INTERVAL, WAVES, function()
    local standing = 0
    bp_legionsForeach(false, function() standing = standing + 1 end)
    for _ = standing + 1, size do
      sent = sent + 1
      local lane = lanes[sent % #lanes + 1]
      local x = bli_getCenter(lane)
      local legion = bp_sendReinforcement(false, kinds[sent % #kinds + 1], lane, x, 160)
      if legion ~= 0 and growth > 0 then
        states.boost(legion, StatID.atk, bl_getStatBase(legion, StatID.atk) * growth * sent, states.FOREVER, "waves")
      end
    end
  end)
end
