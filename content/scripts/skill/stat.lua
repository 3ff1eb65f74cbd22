-- Raises one stat for good: the six great ones by a part, the others by points.
local states = require("common.states")

return function(_, _, legion, _, _, _, stat, _, _, _, _, amount)
  if stat <= StatID.move_speed then amount = bl_getStatBase(legion, stat) * amount end
  bl_setStatMod(legion, stat, amount, states.FOREVER, "stat")
end
