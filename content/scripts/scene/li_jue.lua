local reinforcements, talk, fate = require("scene.reinforcements"), require("common.talk"), require("common.fate")

return function()
  reinforcements()
  fate.slain(51016, "51016")
  talk(51016, "51016", { "battle_talk_li_jue_1", "battle_talk_li_jue_2", "battle_talk_li_jue_3" })
end
