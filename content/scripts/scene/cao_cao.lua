local reinforcements, talk, fate = require("scene.reinforcements"), require("common.talk"), require("common.fate")

return function()
  reinforcements()
  fate.escapes(55004, "1359")
  talk(55004, "1359", { "battle_talk_cao_cao_1", "battle_talk_cao_cao_2", "battle_talk_cao_cao_3" })
end
