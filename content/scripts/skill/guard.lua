local skill, states = require("common.skill"), require("common.states")

return function(_, _, legion, id, _, rarity, seconds, part)
  skill.active(legion, id, function(_, target)
    states.change(target, StatID.dfn, part, seconds, rarity)
    states.change(target, StatID.s_dfn, part, seconds, rarity)
    bl_showShieldText(target, bl_getStatBase(target, StatID.dfn) * part)
  end)
end
