local reinforcements, talk, fate = require("scene.reinforcements"), require("common.talk"), require("common.fate")

return function()
  reinforcements()
  fate.slain(50015, "652")
  talk(50015, "652", { "battle_talk_zhang_jue_1", "battle_talk_zhang_jue_2", "battle_talk_zhang_jue_3" })
end
