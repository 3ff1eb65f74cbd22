-- The player's first battle of his own: the guide explains how skills are cast.
return function() guide_start(1) end
