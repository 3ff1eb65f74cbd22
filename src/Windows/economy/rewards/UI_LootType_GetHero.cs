/*
 * Plays one entrance per hero in the loot record, always the one at index 0. init hides the stage,
 * show adds the two rarity effects and starts the ShowCard coroutine, and EndCard marks the card
 * as finished. skip cuts a running entrance short or, after it, drops the first hero and starts
 * the next. card_ and curCardIsShowEnd tell these two cases apart.
 */
namespace Banners;

/// <summary>Reveals rare heroes' cards one by one.</summary>
public sealed class UI_LootType_GetHero : LootTypeBase
{
    const string Entrance = "HeroCard-01", TopRarity = "HeroCard-02";
    const byte Gold = 5;

    public UIAwakeLoad m_heroCard = null!;
    public Animator heroAnimator = null!;
    public SceneObject m_Share = null!;
    public float showChengTitleTime = 0.8f, showZiWaitTime = 0.1f, HeroCardShowAnimDuration = 0.7f;
    public Action event_close = static () => { };

    SceneObject? HirePurple, HireGold;
    Rewards_Loot lootData = null!;
    HeroState curHeroSta = null!;
    Coroutine? card_;
    bool curCardIsShowEnd;

    UI_HeroCard heroCard => m_heroCard.Get<UI_HeroCard>()!;

    public override void init(Rewards_Loot record)
    {
        isShowEnd = false;
        lootData = record;
        heroAnimator.Object.IsActive = m_Share.IsActive = false;
    }

    public override void show()
    {
        UIWindowMgr.inst!.HireContainer.DestroyChildren();
        // Both effects are added once for the whole run; ShowCard only switches between them.
        HirePurple = LootEffects.Add("Chouka_zi", false);
        HireGold = LootEffects.Add("Chouka_cheng", false);
        ShowNextCard();
    }

    void ShowNextCard() => card_ = Run(ShowCard());

    IEnumerator<Wait> ShowCard()
    {
        curHeroSta = lootData.heros[0];
        byte rarity = curHeroSta.heroStat.init_rarity;
        m_Share.IsActive = heroAnimator.Object.IsActive = false;
        // Switched off first, so that the effect starts again for a second hero of the same rarity.
        HirePurple.Live()?.IsActive = false;
        HireGold.Live()?.IsActive = false;
        (rarity == Gold ? HireGold : HirePurple).Live()?.IsActive = true;
        HeroUtil.HeroSound(curHeroSta, false);
        Loot.HideSkipHandleAndContinueTips();
        // By default rarity 5 waits 0.8 before its card appears, and the others 0.1.
        yield return Wait.Game(rarity == Gold ? showChengTitleTime : showZiWaitTime);
        heroAnimator.Object.IsActive = true;
        heroCard.Initialize(curHeroSta, false, true);
        heroAnimator.Play(Entrance);
        // Cleared before the skip handler is set, so that a click during the entrance goes to the
        // branch that cuts it short.
        curCardIsShowEnd = false;
        Loot.ShowSkipHandleAndContinueTips(() => skip(true), false);
        yield return Wait.Game(HeroCardShowAnimDuration);
        EndCard();
    }

    /// <summary>The card's entry animation has ended.</summary>
    void EndCard()
    {
        card_ = null;
        m_Share.IsActive = ForSDK.CanShare();
        // With 5 entries in the rarity table, a hero of rarity 5 plays this and one of rarity 4
        // does not.
        if (curHeroSta.heroStat.init_rarity >= GameMgr.inst.g_hero_rarity_k.Count) heroAnimator.Play(TopRarity);
        curCardIsShowEnd = true;
        // Those before the last can be clicked through quickly, because the list after them shows them all.
        if (lootData.heros.Count > 1) return;
        Loot.HideSkipHandleAndContinueTips();
        Stay(EndShow);
    }

    public override void skip(bool isButtonClick)
    {
        if (curCardIsShowEnd)
        {
            lootData.heros.RemoveAt(0);
            ShowNextCard();
        }
        else if (card_ is { } entrance)
        {
            // Stopped first, as the coroutine would otherwise reach EndCard a second time. GoToEnd
            // comes before EndCard, which may start the top rarity's animation.
            Stop(entrance);
            heroAnimator.GoToEnd();
            EndCard();
        }
    }

    public override void close()
    {
        lootData.isShowedHeros = true;
        event_close();
        Object.IsActive = m_Share.IsActive = false;
    }

    public void ClearEffects()
    {
        if (UIWindowMgr.inst is { } windows) windows.HireContainer.DestroyChildren();
    }

    public void Share() => ShareMgr.inst.Live()?.ShowHeroPreview(curHeroSta);
}
