local reinforcements, talk, fate = require("scene.reinforcements"), require("common.talk"), require("common.fate")

return function()
  reinforcements()
  fate.slain(55010, "55010")
  talk(55010, "55010", { "battle_talk_dong_zhuo_1", "battle_talk_dong_zhuo_2", "battle_talk_dong_zhuo_3" })
end
