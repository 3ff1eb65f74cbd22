local skill, states = require("common.skill"), require("common.states")

return function(_, _, legion, id, _, _, seconds, part)
  skill.active(legion, id, function(_, target)
    states.change(target, StatID.dfn, part, seconds)
    states.change(target, StatID.s_dfn, part, seconds)
    bl_showShieldText(target, bl_getStatBase(target, StatID.dfn) * part)
  end)
end
