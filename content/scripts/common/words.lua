-- The large picture words over a legion. They decide nothing.
local words = {
  CHARGE = 0, COUNTER = 1, HEAVY_BLOW = 2, BADLY_HURT = 3, VOLLEY = 4, GREAT_DAMAGE = 5, STRONG_HIT = 6,
}

local PAUSE = 4 -- seconds between two words of one legion

local isResting = {}

-- Appears in the next frame, so that a word caused by a skill follows the skill's show.
function words.show(word, legion)
  if isResting[legion] or not bl_isAlive(legion) then return end
  isResting[legion] = true
  bo_startTimer(legion, "word", 0, 1, function() sys_createText(word, legion) end)
  bo_startTimer(legion, "word_pause", PAUSE, 1, function() isResting[legion] = nil end)
end

return words
