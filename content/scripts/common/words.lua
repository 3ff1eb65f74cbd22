-- Large caption images above a legion. Purely visual.
local words = {
  CHARGE = 0, COUNTER = 1, HEAVY_BLOW = 2, BADLY_HURT = 3, VOLLEY = 4, GREAT_DAMAGE = 5, STRONG_HIT = 6,
}

local PAUSE = 4 -- minimum seconds between two captions of one legion

local isResting = {}

-- Deferred to the next frame, so that a caption caused by a skill comes after the skill's cutscene.
function words.show(word, legion)
  if isResting[legion] or not bl_isAlive(legion) then return end
  isResting[legion] = true
  bo_startTimer(legion, "word", 0, 1, function() sys_createText(word, legion) end)
  bo_startTimer(legion, "word_pause", PAUSE, 1, function() isResting[legion] = nil end)
end

return words
