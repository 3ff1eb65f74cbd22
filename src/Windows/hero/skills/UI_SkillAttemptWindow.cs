namespace Banners;

/// <summary>
/// What learning a passive skill and levelling one up share: another hero is used up for an attempt that may fail,
/// paid with money or, at better odds, with diamonds.
/// </summary>
public abstract class UI_SkillAttemptWindow : UiComponent
{
    public UI_PlayerState m_Resources = null!;
    public UI_SkillOdds Option = null!;
    public UI_HeroPassivelySkillAnimation Animation = null!;
    public SceneObject CardPne = null!, AddIcon = null!, Archive = null!, LockDesc = null!;

    float shownMultiple_;

    protected HeroState _h { get; private set; } = null!;

    /// <summary>The hero who is used up.</summary>
    protected HeroState? _curSourceHero { get; private set; }

    protected void Open(HeroState target)
    {
        _h = target;
        shownMultiple_ = target.ActivityMultiple;
        CardPne.Name = UIForceGuide.getName_AddHeroSkill_Btn();
        Archive.Name = UIForceGuide.getName_Archive();
        m_Resources.ShowTrainingFunds();
        Option.Attempt = type =>
        {
            if (_curSourceHero is { } source) Attempt(source, type);
            else UIDlgMgr.showMessage("ui_heropassivelyreplace_nochoicesource");
        };
    }

    /// <summary>The event that raises the chances may begin or end while they are shown.</summary>
    protected override void Update()
    {
        if (_h.ActivityMultiple == shownMultiple_) return;
        shownMultiple_ = _h.ActivityMultiple;
        Redraw();
    }

    /// <summary>Null takes the choice back.</summary>
    protected void OnSelectDone(HeroState? hero)
    {
        _curSourceHero = hero;
        AddIcon.IsActive = hero is null;
        LockDesc.IsActive = false;
        RefreshState();
    }

    protected abstract void RefreshState();

    protected abstract void Redraw();

    protected abstract void Attempt(HeroState source, E_g_hero_skill_consume_type type);

    public void OpenFile() => UIWindowMgr.open("UI_HeropassivelySkillFile");

    /// <summary>Asks before a valuable hero is used up, sends the attempt and plays its outcome. A refusal leaves the choice as it is.</summary>
    protected void Send(HeroState source, byte slot, E_g_hero_skill_consume_type type, Action<Action<cs_bool?>> ask)
    {
        HeroUtil.GetGuidAndWraningArgs(source.isNormal ? [source] : [], out bool hasGold, out bool hasPurple, out bool hasEducated);
        HeroUtil.DestroyWarning(_ =>
        {
            var before = _h.Copy();
            PowerCacher.Cache();
            this.Request(ask, result =>
            {
                Animation.Play(_h, source, result.b, type, result.b ? () => ShowSuccess(before, slot) : null);
                OnSelectDone(null);
            });
        }, DlgTypeWithIgnore.hero_train_precious, DlgTypeWithIgnore.hero_train_educated, hasGold, hasPurple, hasEducated, source);
    }

    void ShowSuccess(HeroState before, byte slot)
    {
        this.closeWindow();
        UI_StrongFeedback.Show(new UI_StrongFeedback.HeroSkillLvUp(before, _h.Copy(), slot), "ui_Com_PowerUp_2ndclass");
    }
}

/// <summary>A skill's progress towards a sure success, and the price and chance of both ways to pay.</summary>
public sealed class UI_SkillOdds : UiComponent
{
    public UIText SkillName = null!, SkillDesc = null!, MoneyProb = null!, DiamondProb = null!;
    public UI_TrainingBar Guarantee = null!;
    public UI_ComRes MoneyPrice = null!, DiamondPrice = null!;
    public SceneObject MoneyButton = null!, DiamondButton = null!;

    public Action<E_g_hero_skill_consume_type>? Attempt { private get; set; }

    protected override void Created()
    {
        DiamondButton.Name = UIForceGuide.getName_InheritDesc();
        MoneyButton.Name = UIForceGuide.getName_insight();
    }

    /// <param name="level">The level that a success brings.</param>
    public void Show(uint skillId, byte level, Func<E_g_hero_skill_consume_type, uint, (E_g_res_type Type, uint Value)> price,
        Func<E_g_hero_skill_consume_type, float> chance)
    {
        var skill = HeroState.heroSkillStat(skillId);
        SkillName.WriteInRarity(StringUtil.ToLocal("ui_skillname", StringUtil.ToLocal(skill.name)) + UITools.SkillLevel(level, "ui_skilllevel"),
            skill.rarity);
        SkillDesc.PlainText = UIHeroSkill.Describe(skill, level);
        ShowWay(E_g_hero_skill_consume_type.money, MoneyPrice, MoneyProb);
        ShowWay(E_g_hero_skill_consume_type.diamond_real, DiamondPrice, DiamondProb);

        void ShowWay(E_g_hero_skill_consume_type payment, UI_ComRes cost, UIText odds)
        {
            var (type, value) = price(payment, skillId);
            cost.InitByRes(type, value);
            odds.PlainText = $"{Math.Min(chance(payment), 1) * 100:0.#}%";
        }
    }

    public void OnPay(E_g_hero_skill_consume_type type) => Attempt?.Invoke(type);
}

/// <summary>Plays how an attempt has ended: the teacher's card dissolves into the pupil's.</summary>
public sealed class UI_HeroPassivelySkillAnimation : UiComponent
{
    public UI_HeroCard Main = null!, EctCard = null!;

    /// <summary>A success, a failure paid with diamonds, and one paid with money.</summary>
    public SceneObject Success = null!, Skillexp = null!, Attend = null!;

    Action? ended_;

    public void Play(HeroState main, HeroState ect, bool pass, E_g_hero_skill_consume_type paid, Action? ended)
    {
        ended_ = ended;
        Success.IsActive = pass;
        Skillexp.IsActive = !pass && paid is not E_g_hero_skill_consume_type.money;
        Attend.IsActive = !pass && paid is E_g_hero_skill_consume_type.money;
        Object.IsActive = true;
        Main.Initialize(main, true, true);
        EctCard.Initialize(ect, false, true);
        Object.Get<Animator>()!.Play("Attempt");
    }

    [AtAnimationEnd]
    public void Finish()
    {
        Object.IsActive = false;
        ended_?.Invoke();
    }
}
