local reinforcements, talk, fate = require("scene.reinforcements"), require("common.talk"), require("common.fate")

return function()
  reinforcements()
  fate.escapes(52012, "52012")
  talk(52012, "52012", { "battle_talk_yuan_shu_1", "battle_talk_yuan_shu_2", "battle_talk_yuan_shu_3" })
end
