local rules = require("common.rules")

return function(_, _, legion, _, _, _, distance, _, _, _, _, part)
  rules.onTaking(legion, function(_, target)
    local x, y = bo_getPos(target)
    local friends = 0
    bp_radiusForeach(bl_getPlayer(target), x, y, distance, function() friends = friends + 1 end)
    -- The count includes the legion itself.
    return friends > 1 and 1 - part or 1
  end)
end
