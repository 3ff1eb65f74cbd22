local states = require("common.states")

return function(_, _, legion, _, _, _, seconds, _, _, _, _, part)
  bo_addEventListener(legion, EventType.NormalAttackStart, "", function(rider)
    states.boost(rider, StatID.atk, bl_getStatBase(rider, StatID.atk) * part, seconds, "charge")
  end)
end
