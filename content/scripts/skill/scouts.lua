-- An ambush set later in the battle finds its lane seen through already.
local states = require("common.states")

return function(_, _, legion, _, _, _, _, _, _, _, _, part)
  bl_setStatMod(legion, StatID.dfn, bl_getStatBase(legion, StatID.dfn) * part, states.FOREVER, "scouts")
  bl_seeThrough(not bl_getPlayer(legion), bl_getStartGrid(legion))
end
