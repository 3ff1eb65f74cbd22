/*
 * Fills two sheets with smaller widgets, each set up by hand with sample values. Both start from
 * Sheet, place template copies through the layout it returns and initialise the component found on
 * each. The waits at the end are short because some of the widgets are moving. The second sheet
 * also takes heroes from the player's model and ids from the game's tables.
 */
using Banners.Engine;

namespace Banners.Tools;

static partial class WidgetShots
{
    /// <summary>Pickers, drop-down lists, portraits, badges, rolling numbers, animated gradients.</summary>
    [Shot("small-widgets", IsInspected = false)]
    static void SmallWidgets(Playtest game)
    {
        var s = Sheet(game);
        var heading = new[]
        {
            s.Localize("选择数量", "A number"), s.Localize("下拉列表", "A choice"),
            s.Localize("头像与徽章", "Portraits and badges"), s.Localize("滚动数字", "Numbers that turn"),
        };
        // Two columns 520 apart and two rows 260 apart: heading 3 stands at x 36 + 520 = 556 and y
        // 26 + 260 = 286.
        for (int i = 0; i < heading.Length; i++) s.Text(heading[i], "heading", 36 + i % 2 * 520, 26 + i / 2 * 260, 400);

        var picker = s.Part("NumberPicker", 36, 70).Get<UIComNumChg>()!;
        picker.Initialize(12, 1, 50, 1);
        // Two items, one resource and one hero, so that a single call shows cells of three kinds
        // side by side.
        s.Part("RewardCells", 36, 140, 400, 76).Get<UI_RwdItems>()!.Initialize(new()
        {
            items = { new() { id = 101, count = 3 }, new() { id = 302, count = 1 } },
            resources = { new() { type = 1, value = 120_000 } }, heros = { new() { id = 15001 } },
        });

        var box = s.Part("ComboBox", 556, 70).Get<UIComboBox>()!;
        // Both boxes keep one order: Initialize, then the entries, then ApplayState and ShowItems,
        // so the list is complete when it is shown.
        box.Initialize(null, 1);
        foreach (string key in (string[])["ui_hero_attr_rarity", "ui_hero_attr_level", "ui_hero_attr_breach"]) box.AddItem(key, key);
        box.ApplayState();
        box.ShowItems();
        var signs = s.Part("ComboBox", 716, 70).Get<UIComboBox>()!;
        signs.Initialize(null, 2);
        // The first entry has null as its value, where the others carry the number that also names
        // their sprite.
        signs.AddItem("ui_comfilter_all", null);
        foreach (string prof in (string[])["1", "2", "3", "4"]) signs.AddItem(s.Root.World.Assets.Get<Sprite>("professions/" + prof), prof);
        signs.ApplayState();
        signs.ShowItems();

        // One template filled in three ways: without data, from another player's data, and by the
        // name of an icon.
        s.Part("PlayerIcon", 36, 330).Get<UI_PlayerIcon>()!.initializeSelf();
        s.Part("PlayerIcon", 110, 330).Get<UI_PlayerIcon>()!.initializeOther(new() { role_id = 2 });
        s.Part("PlayerIcon", 184, 330).Get<UI_PlayerIcon>()!.initializeWithIconName("15003");
        // Ranks count from 1, so the four medals show 1 to 4.
        for (int i = 0; i < 4; i++) s.Part("RankMedal", 270 + i * 56, 336).Get<UI_ComTopRank>()!.Init(i + 1);
        s.Part("VipBadge", 36, 410).Get<UI_ComVip>()!.Init(7);
        s.Part("VipBadge", 120, 410).Get<UI_ComVip>()!.Init(12);
        s.Part("PowerShow", 210, 412).Get<UI_PowerShow>()!.Initialize(1_234_567, UI_PowerShow.DescType.FullPower);

        var number = s.Part("RollNumber", 556, 330).Get<UIRollNum>()!;
        number.InitSettings(4, [10, 10, 10, 10], false, true, false, 0);
        // Gives the roll its starting point. From 1098 to 1102 the last three digits change and
        // the first stays, so the picture shows turning and resting wheels together.
        number.SetNum(1098);
        number.SetNum(1102, isTween: true);
        var late = s.Part("RollNumber", 716, 330).Get<UIRollNum>()!;
        // The kind of roll is chosen before InitSettings and SetNum, so both already find it set.
        late.rollType = E_RollNumType.Countdown;
        late.InitSettings(2, [10, 10], false, true, false, 0);
        late.SetNum(42);

        var text = new SceneObject("Gradient", s.Root).Add<ColorfulText>();
        text.Value = s.Localize("流光溢彩", "Flowing colours");
        text.FontSize = 40;
        text.IsBold = true;
        text.StartColor = Color.Hex("#D39A34");
        text.EndColor = Color.Hex("#A5342B");
        text.Rect.Place(Align.TopLeft, 556, -390, 400, 60);
        // Both colours are the same green, the second with 00 added for alpha, so the strip fades
        // out without changing its hue.
        var image = new SceneObject("Gradient", s.Root).Add<ColorfulImage>();
        (image.From, image.To) = (Color.Hex("#3E7C63"), Color.Hex("#3E7C6300"));
        image.Rect.Place(Align.TopLeft, 556, -460, 400, 16);
        game.Wait(0.25);
    }

    /// <summary>Cards and counters for results, expeditions and the recruiting office; popup texts.</summary>
    [Shot("more-widgets", IsInspected = false)]
    static void MoreWidgets(Playtest game)
    {
        var s = Sheet(game);
        // The loop below takes heroes 0 to 2, so the sample player needs at least three that are
        // normal; with fewer it would throw.
        var heroes = game.Model.heroStates.Values.FindAll(hero => hero.isNormal);
        for (int i = 0; i < 3; i++)
        {
            var card = s.Part("HeroSmallCardExpedition", 36 + i * 104, 40).Get<UI_HeroSmallCard_Expedition>()!;
            // The cards step down together: all, half and none of the hero's full troops times
            // 4096, beside 307,200, 204,800 and 102,400.
            card.Initialize(heroes[i], (long)(heroes[i].fullTroops * 4096 * (1 - i * 0.5f)), 409_600 * (3 - i) / 4, null);
            // Only the first card shows this extra figure, so the others can be compared without
            // it.
            if (i == 0) card.DoShow(48_210);
            // The middle card is of the outdoor type and its neighbours are of type 0.
            s.Part("HeroSmallCardRecruit", 380 + i * 110, 44).Get<UI_HeroSmallCard_Recruit>()!.Init(new cs_recruit_hero
            {
                hero_id = heroes[i].hero_id, type = (byte)(i == 1 ? E_g_recruit_hero_type.outdoor : 0),
            });
        }
        // Read from the enum, so a new kind of resource gets its place on the sheet by itself.
        var kinds = Enum.GetValues<RewardResource.RewardResourceType>();
        // Three in a row: number 4 stands at x 36 + 140 = 176 and y 200 + 36 = 236, with an amount
        // of 600.
        for (int i = 0; i < kinds.Length; i++)
            s.Part("RewardAmount", 36 + i % 3 * 140, 200 + i / 3 * 36).Get<RewardResource>()!.Set(kinds[i], (uint)(120 * (i + 1)));
        for (int i = 0; i < 3; i++) s.Part("ItemAmount", 480 + i * 110, 200).Get<UIItem>()!.InitByItem((ushort)(301 + i), 12);
        s.Part("PveEnergy", 480, 240);
        s.Part("HelpButton", 640, 236);
        s.Part("JointText", 760, 40).Get<UI_TextJoint>()!.Initialize("常山子龙");
        var details = s.Part("ItemDetails", 36, 330).Get<UIItem>()!;
        // Takes whichever equipment comes first in the table, so the picture changes if the
        // table's order does.
        details.InitByHeroEquip(GameMgr.inst.g_hero_equip_k.Keys.First());
        s.Part("ItemDetails", 480, 330).Get<UIItem>()!.InitByItem(501, 4);
        var tips = s.Part("ButtonTips", 300, 500).Get<UIButtonTips>()!;
        tips._Show([UIButtonTips.BodyType.HeroPromotion_LevelUp], static () => { });
        game.Wait(0.4);
    }
}
