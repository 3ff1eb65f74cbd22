/*
 * Shows and performs the promotion of the soldiers that belong to the hero's profession. OnUpdate
 * redraws the whole window from the shared ProfessionState, and runs again when that state or the
 * player's level changes. A supply cell fills one slot by its own request, while Promote checks
 * the conditions and then sends the promotion. Both checks come from the profession, so the window
 * holds no rules of its own about what may be done.
 */
using static Banners.ProfessionState;
using Troops = Banners.UI_StrongFeedback.Troops;

namespace Banners;

/// <summary>The promotion of a hero's soldiers, which strengthens every hero who leads the same kind. All slots have to be supplied first.</summary>
public sealed class UI_CorpsEducate : UI_HeroDetails_Base
{
    public sealed class Data(HeroState hero) : OpenData
    {
        public readonly HeroState HeroState = hero;
    }

    public TextureLoader SoldierIcon = null!;
    public UIText SoldierName = null!, Level = null!, NeedLevel = null!;
    public UI_BattleAttr Bonus = null!;
    public UI_CorpsEducate_Supply SupplyCell = null!;
    public UI_CorpsEducate_Advantage AdvantageCell = null!;
    public UIItem NeedCell = null!;
    public UI_ComRes Price = null!;
    public SceneObject Supplies = null!, Needs = null!, Advantages = null!, Promotion = null!, LastLevel = null!;

    /// <summary>
    /// Looked up by the hero's profession, so heroes of one profession share a single state and its
    /// promotion level.
    /// </summary>
    ProfessionState Profession => HeroUi.Player.professionStates[(E_g_profession)heroState.heroStat.prof];

    void OnOpen(Data data) => Initialize(data.HeroState);

    protected override void Appear()
    {
        SoldierIcon.SetPath("UI/Soldier_ShowIcon/" + StringUtil.GetSoldierIcon(heroState.hero_id));
        SoldierName.TranslateText = StringUtil.GetSoldierName(heroState.hero_id);
        // Supplies and promotions alter the profession, while the player's level alters whether
        // the level requirement is met; either has to cause a redraw.
        Follow(Profession, p => ref p.eventUpdate, OnUpdate);
        Follow(HeroUi.Player.playerInfo, p => ref p.eventUpdateLevel, OnUpdate);
        base.Appear();
    }

    protected override void OnUpdate()
    {
        var profession = Profession;
        byte level = profession.promotionLevel;
        // GetStage counts from 0, hence the 1 added for display, here and in the advantage cells.
        Level.format("ui_corps_level", Troops.GetStage(level) + 1, Troops.convertLevel(level));
        Bonus.Initialize(profession, UI_BattleAttr.BattleAttrType.NextCorpsEducate);
        Advantages.ShowCells(AdvantageCell, profession.allPromotionAdvantage,
            (cell, advantage) => cell.Initialize(advantage, profession.curPromotionAdvantage.Contains(advantage)));
        // An item id of 0 marks an unused slot. The index is taken before filtering, so the
        // numbers keep their gaps: ids 7, 0, 9 give slots 1 and 3. Numbering after the filter
        // would supply the wrong slot.
        var slots = profession.promotionBeforeNeedItemIdArray.Index().Where(slot => slot.Item != 0).Select(slot => (byte)(slot.Index + 1));
        Supplies.ShowCells(SupplyCell, slots, (cell, slot) => cell.Initialize(profession, slot, heroState.atkType));

        // The top level is recognised by the lack of a row for the next one: at level 9, row 10 is
        // looked for.
        bool canGrow = profession.getPromotionStat((byte)(level + 1)) is not null;
        Promotion.IsActive = canGrow;
        LastLevel.IsActive = !canGrow;
        // At the last level the needs and the price are not redrawn, as Promotion is hidden by
        // then.
        if (!canGrow || profession.promotionStat is not { } row) return;
        Needs.ShowCells(NeedCell, profession.itemNeed.deps, static (cell, need) =>
        {
            cell.Setting.TipsShowTrace = true;
            cell.InitByItem(need);
        });
        Price.InitByRes((E_g_res_type)row.need_res_type, row.need_res_value);
        NeedLevel.Write(profession.isEnoughPlayerLevel ? null : StringUtil.ToLocal("ui_corps_need_level", row.need_player_level));
    }

    /// <summary>
    /// Each obstacle has its own message, and a request goes out on OK alone. The forced non-null
    /// reads in the cases rely on canPromotion having found the row and an unmet need first.
    /// </summary>
    public void Promote()
    {
        var profession = Profession;
        switch (profession.canPromotion())
        {
            case E_CanPromotion.NotReplenishBefore: UIDlgMgr.showMessage("ui_corps_supply_first"); break;
            case E_CanPromotion.NotEnoughRes: UITools.NotEnoughTipsRes(profession.promotionStat!.need_res_type); break;
            // Names the first unmet item in the list, even if several are missing.
            case E_CanPromotion.NotEnoughItem: UITools.NotEnoughTipsItem(profession.itemNeed.deps.Find(need => !need.meet)!.state!.id); break;
            case E_CanPromotion.NotEnoughPlayerLevel: HeroUi.PlayerLevelTooLow(); break;
            case E_CanPromotion.OK: RequestPromotion(profession); break;
        }
    }

    void RequestPromotion(ProfessionState profession)
    {
        // Copied before the request, because the hero and the level change with the answer and the
        // feedback compares both states. The power is cached at this point for the same reason.
        Troops before = new(heroState.Copy(), profession.promotionLevel);
        PowerCacher.Cache();
        this.Request(profession.promotion, () =>
        {
            Troops after = new(heroState.Copy(), profession.promotionLevel);
            // Several levels can share a stage. A step within one counts as an upgrade, and a step
            // into the next as a new rank with its own feedback.
            bool isNewRank = Troops.GetStage(after.level) > Troops.GetStage(before.level);
            UI_StrongFeedback.Show(isNewRank ? new UI_StrongFeedback.TroopsBreak(before, after) : new UI_StrongFeedback.TroopsUpgrade(before, after),
                "ui_Com_PowerUp_1stclass");
        });
    }
}

/// <summary>One item that a promotion needs beforehand, and what it gives at once.</summary>
public sealed class UI_CorpsEducate_Supply : UiComponent
{
    public UIItem Item = null!;
    public UI_BattleAttrCell Gain = null!;
    public SceneObject Supply = null!, Done = null!;

    ProfessionState profession_ = null!;
    byte slot_;

    /// <param name="slot">Counted from 1.</param>
    public void Initialize(ProfessionState profession, byte slot, E_g_hero_atk_type atkType)
    {
        // Kept for OnClick, which asks about the same slot again.
        profession_ = profession;
        slot_ = slot;
        Object.Name = "Supply" + slot;
        // Only a slot already filled hides the button. One that lacks the item or the level keeps
        // it, so that a click can tell the player what is missing.
        bool isDone = profession.canPromotionReplenish(slot) is E_CanPromotionReplenish.AlreadyReplenish;
        Item.Setting.TipsShowTrace = true;
        // Slots count from 1 but the array from 0, so slot 1 reads element 0. One piece is needed
        // per slot.
        Item.InitByItem(new ItemNeed(HeroUi.Player, profession.promotionBeforeNeedItemIdArray[slot - 1], 1));
        var (prop, gain) = profession.GainOfSlot(slot);
        Gain.ImbueInit(prop, gain, atkType);
        Supply.IsActive = !isDone;
        Done.IsActive = isDone;
    }

    public void OnClick()
    {
        // Checked anew, since the items or the level may have changed after the cell was drawn. A
        // slot already filled matches no case and is ignored.
        switch (profession_.canPromotionReplenish(slot_))
        {
            case E_CanPromotionReplenish.NotEnoughItem: UITools.NotEnoughTipsItem(profession_.promotionBeforeNeedItemIdArray[slot_ - 1]); break;
            case E_CanPromotionReplenish.NotEnoughPlayerLevel: HeroUi.PlayerLevelTooLow(); break;
            case E_CanPromotionReplenish.OK: this.RequestAndShowPower(answer => profession_.promotionReplenish(slot_, answer)); break;
        }
    }
}

/// <summary>What a new rank brings.</summary>
public sealed class UI_CorpsEducate_Advantage : UiComponent
{
    public UIText AdvantageName = null!, Rank = null!, Description = null!;

    /// <summary>
    /// The advantage carries a promotion level, from which the rank shown is derived; isReached
    /// affects nothing but the style of the name.
    /// </summary>
    public void Initialize(g_profession_promotion_advantage advantage, bool isReached)
    {
        AdvantageName.TranslateText = advantage.name;
        AdvantageName.SetStyle(isReached ? "good" : "hint");
        Rank.format("ui_corps_rank", Troops.GetStage(advantage.level) + 1);
        Description.TranslateText = advantage.desc;
    }
}
