namespace Banners;

/// <summary>Advancing the queue. Missing images or animations never block it.</summary>
public sealed partial class UI_Loot
{
    const double FadeTime = 0.5;

    IEnumerator<Wait> ShowNext()
    {
        isReady_ = false;
        target_ = null;
        HideSkipHandleAndContinueTips();
        foreach (var page in (ReadOnlySpan<LootTypeBase>)[loot_reward, loot_playerLvUp, loot_heroCard]) page.Object.IsActive = false;
        if (queue_.TryPeek(out var next))
        {
            LootNextTypeLock.IsActive = isShowBlack = true;
            try
            {
                for (var steps = Show(next.Type, next.Data); steps.MoveNext();) yield return steps.Current;
            }
            finally
            {
                // After a failure a tap goes on to the next page.
                LootNextTypeLock.IsActive = false;
                isReady_ = true;
            }
        }
        else Close();
    }

    IEnumerator<Wait> Show(LootType type, Rewards_Loot data)
    {
        bool hasHeroes = type is LootType.heroCard || type is LootType.drawCard && data is { heros.Count: > 0, isShowedHeros: false };
        bool isDraw = type is LootType.drawCard && !isPlayedDrawCardEffect;
        if (hasHeroes || isDraw)
        {
            yield return Wait.Frame;
            isShowBlack = false;
            view_ = UIWindowMgr.hideCanvasAndCamera(this, Rect.Canvas);
            if (isDraw) yield return Wait.Real(DrawEffect());
            if (!hasHeroes) ShowCameraAndUI();
            isPlayedDrawCardEffect = true;
        }
        LootTypeBase page = hasHeroes ? loot_heroCard : type is LootType.playerLvUp ? loot_playerLvUp : loot_reward;
        page.init(data);
        page.Object.IsActive = true;
        if (page == loot_reward)
        {
            yield return Wait.Frame;
            loot_reward.Unroll(type);
        }
        else if (type is LootType.drawCard) page.show();
        else
        {
            var group = page.Object.GetOrAdd<OpacityGroup>();
            group.Alpha = 0;
            yield return Wait.For(group.FadeTo(1, FadeTime).Ease(curve_ShowType).RealTime());
            page.show();
        }
        target_ = page;
    }

    /// <summary>Starts the draw animation and returns its duration.</summary>
    float DrawEffect()
    {
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_recruit_draw");
        return LootEffects.Add("Chouka_1") is { } effect && effect.Get<Animator>() is { } animator ? animator.Length : 0;
    }
}

static class LootEffects
{
    /// <summary>Adds a background effect behind the heroes; null if it does not exist.</summary>
    public static SceneObject? Add(string name, bool isActive = true)
    {
        if (World.Current.Templates.Find(name) is { } template) return template.Copy(UIWindowMgr.inst!.HireContainer, isActive);
        Log.Error($"There is no effect {name}.");
        return null;
    }
}
