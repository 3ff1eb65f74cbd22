-- The player's second battle: once the armies have met, the tutorial explains the camera, then skill casting again.
return function() sys_startTimer("camera_lesson", 7, 1, function() guide_start(2) end) end
