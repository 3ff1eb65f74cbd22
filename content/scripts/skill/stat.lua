-- Raises one stat permanently: the six main stats by a fraction of their base, the others by a fixed amount.
local states = require("common.states")

return function(_, _, legion, _, _, _, stat, _, _, _, _, amount)
  if stat <= StatID.move_speed then amount = bl_getStatBase(legion, stat) * amount end
  bl_setStatMod(legion, stat, amount, states.FOREVER, "stat")
end
