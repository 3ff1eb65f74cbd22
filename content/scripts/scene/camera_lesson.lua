-- The player's second battle: the tutorial explains the camera, then skill casting again.
return function() guide_start(2) end
