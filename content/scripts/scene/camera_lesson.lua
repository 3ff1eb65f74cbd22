-- The player's second battle: the guide explains the camera, then lets him cast her skill once more.
return function() guide_start(2) end
