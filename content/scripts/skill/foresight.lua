return function(_, _, legion, _, _, _, _, _, _, _, _, fury) bl_addFury(legion, fury) end
