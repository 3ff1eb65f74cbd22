namespace Banners;

/// <summary>Full-screen animation of a general's death, wounding or retreat. The caller destroys the instance in the callback.</summary>
public sealed class UI_BattleDlgCardActionMgr : UiComponent
{
    public sealed class D : OpenData
    {
        /// <summary>"zhansha": slain, "zhongshang": wounded, "chetui": he withdraws.</summary>
        public string? type { get; init; }
        public Texture? texture { get; init; }

        /// <summary>Called once, at the end.</summary>
        public Action? action { get; init; }
    }

    public UI_BattleDlgHeroAction ZhongShang = null!, CheTui = null!, ZhanSha = null!;

    UI_BattleDlgHeroAction? top;
    Coroutine? play_;

    public void OnOpen(D d)
    {
        Stop(play_);
        var part = d.type switch { "zhansha" => ZhanSha, "zhongshang" => ZhongShang, "chetui" => CheTui, _ => null };
        if (part == null) d.action?.Invoke();
        else play_ = RunToEnd(doPlayAction(part, d));
    }

    IEnumerator<Wait> doPlayAction(UI_BattleDlgHeroAction part, D d)
    {
        top = part;
        part.setImg(d.texture);
        part.Object.IsActive = true;
        part.playAcion();
        yield return Wait.For(() => part.isEnd);
        d.action?.Invoke();
    }

    public void doHideTopAction() => top.Live()?.Object.IsActive = false; // Nothing calls it.
}

/// <summary>One animation: death, wounding or retreat.</summary>
public sealed class UI_BattleDlgHeroAction : UiComponent
{
    /// <summary>Both show the portrait.</summary>
    public TextureImage? img, img1;

    public Animator anim = null!;

    public bool isEnd { get; private set; }

    public void setImg(Texture? res)
    {
        foreach (var picture in (TextureImage?[])[img, img1])
            if (picture != null) picture.Texture = res;
    }

    public void playAcion()
    {
        isEnd = false;
        anim.Play(anim.State);
    }

    [AtAnimationEnd]
    public void End() => isEnd = true;
}
