local states = require("common.states")

return function(_, _, legion, _, _, _, _, _, _, _, _, part)
  bo_addEventListener(legion, EventType.Kill, "", function(killer)
    bl_setStatMod(killer, StatID.atk, bl_getStatBase(killer, StatID.atk) * part, states.FOREVER, "peerless")
  end)
end
