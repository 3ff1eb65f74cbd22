-- The player's first own battle: the tutorial explains how to cast skills.
return function() guide_start(1) end
