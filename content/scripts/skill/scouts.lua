-- Reveals the lane from the start, so ambushes set later fail too.
local states = require("common.states")

return function(_, _, legion, _, _, _, _, _, _, _, _, part)
  bl_setStatMod(legion, StatID.dfn, bl_getStatBase(legion, StatID.dfn) * part, states.FOREVER, "scouts")
  bl_seeThrough(not bl_getPlayer(legion), bl_getStartGrid(legion))
end
