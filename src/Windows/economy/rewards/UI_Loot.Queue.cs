namespace Banners;

/// <summary>Advancing the queue. Missing images or animations never block it.</summary>
public sealed partial class UI_Loot
{
    const double FadeTime = 0.5;

    IEnumerator<Wait> ShowNext()
    {
        if (!queue_.TryPeek(out var next))
        {
            Close();
            yield break;
        }
        LootNextTypeLock.IsActive = isShowBlack = true;
        bool hasHeroes = next.Type is LootType.heroCard || next is { Type: LootType.drawCard, Data: { heros.Count: > 0, isShowedHeros: false } };
        if (next.Type is LootType.heroCard or LootType.drawCard && !isPlayedDrawCardEffect)
        {
            isPlayingDrawCardEffect = next.Type is LootType.drawCard;
            yield return Wait.Frame;
            isShowBlack = false;
            UIWindowMgr.hideCanvasAndCamera(TopCanvas);
            if (isPlayingDrawCardEffect) yield return Wait.Real(DrawEffect());
            isPlayingDrawCardEffect = false;
            if (!hasHeroes) ShowCameraAndUI();
            isPlayedDrawCardEffect = true;
        }
        // Heroes that were drawn come first, and then once more in the list.
        if (!hasHeroes || next.Type is LootType.heroCard) queue_.Dequeue();
        target_ = hasHeroes ? loot_heroCard : next.Type is LootType.playerLvUp ? loot_playerLvUp : loot_reward;
        target_.init(next.Data);
        target_.Object.IsActive = true;
        if (target_ == loot_reward)
        {
            yield return Wait.Frame;
            loot_reward.Unroll(next.Type);
        }
        else if (next.Type is LootType.drawCard) target_.show();
        else
        {
            var group = target_.Object.GetOrAdd<OpacityGroup>();
            group.Alpha = 0;
            yield return Wait.For(group.FadeTo(1, FadeTime).Ease(curve_ShowType).RealTime());
            target_.show();
        }
        LootNextTypeLock.IsActive = false;
        isReady_ = true;
    }

    Canvas? TopCanvas
    {
        get
        {
            var canvas = Rect.Canvas;
            while (canvas != null && canvas.Outer != null) canvas = canvas.Outer;
            return canvas;
        }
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
