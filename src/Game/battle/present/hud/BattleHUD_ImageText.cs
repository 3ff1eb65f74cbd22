/*
 * Shows a battle callout as an image on the legion's nameplate. Each word method hands show a
 * sprite list and a caption key; show rents a pooled image, records it in an Info and starts the
 * frame animation. That Info is held both here and by the nameplate, and Info.collocation is the
 * one way back to the pool, whether the animation ends or clear cuts it short.
 */
namespace Banners;

/// <summary>Large callout text over a legion that charges, breaks through or takes a heavy hit.</summary>
public sealed class BattleHUD_ImageText : UiComponent
{
    public Image img = null!;

    ObjectPool<Image> hideImgs_ = null!;
    readonly List<Info> infos_ = [];

    sealed class Info(BattleHUD_ImageText hud, BattleHUDLegion parent, Image img) : IBattleHUDAttachment
    {
        /// <summary>
        /// Null at first, because the coroutine takes this Info as an argument and so can start
        /// only once the Info exists.
        /// </summary>
        public Coroutine? showing;

        public void collocation()
        {
            // Leaving the list doubles as the guard: a second call finds nothing to remove and
            // stops, so an image is returned only once.
            if (!hud.infos_.Remove(this)) return;
            hud.Stop(showing);
            parent.removeInfo(this);
            if (img == null) return;
            // A callout cut short may still be fading, and that tween would go on to fade the
            // image for its next user.
            img.Object.Get<OpacityGroup>()!.StopTweens();
            hud.hideImgs_.Return(img);
        }
    }

    public int activeCount => infos_.Count;

    protected override void Created()
    {
        img.Object.IsActive = false;
        hideImgs_ = new(img, Object);
    }

    /// <summary>Removes the callouts that are shown.</summary>
    public void clear()
    {
        // Works on a copy, since collocation removes from infos_ during the loop.
        foreach (var info in infos_.ToArray()) info.collocation();
    }

    public void DaDaJi(BattleLegion bl) => show(bl, t => t.DaDaJi, "battle_word_DaDaJi");
    public void QiangJi(BattleLegion bl) => show(bl, t => t.QiangJi, "battle_word_QiangJi");
    public void TuJi(BattleLegion bl) => show(bl, t => t.TuJi, "battle_word_TuJi");
    public void YingJi(BattleLegion bl) => show(bl, t => t.YingJi, "battle_word_YingJi");
    public void ZhongChuang(BattleLegion bl) => show(bl, t => t.ZhongChuang, "battle_word_ZhongChuang");
    public void QiShe(BattleLegion bl) => show(bl, t => t.QiShe, "battle_word_QiShe");
    public void DaShangHai(BattleLegion bl) => show(bl, t => t.DaShangHai, "battle_word_DaShangHai");

    void show(BattleLegion bl, Func<BattleUITools, List<Sprite>> word, string caption)
    {
        if (bl.plate is not { } plate || BattleUITools.inst is not { } tools) return;
        var image = hideImgs_.Rent(plate.m_ImageNode);
        // The images are Chinese calligraphy; other languages get a caption under it.
        var label = image.Object.GetInChildren<UIText>(hidden: true)!;
        label.TranslateText = caption;
        label.Object.IsActive = Localization.lang is not Localization.Lang.Chinese;
        var info = new Info(this, plate, image);
        infos_.Add(info);
        plate.saveInfo(info);
        plate.m_ImageNode.MoveLast();
        info.showing = Run(doAnim(image, word(tools), info));
    }

    /// <summary>Plays three frames; the last one pops.</summary>
    static IEnumerator<Wait> doAnim(Image image, List<Sprite> frames, Info info)
    {
        // A pooled image comes back enlarged and faded out, so position, alpha and scale are all
        // set anew. The list must hold at least three sprites.
        image.Object.LocalPosition = new(0, 35, 0);
        var group = image.Object.Get<OpacityGroup>()!;
        group.Alpha = 1;
        image.Object.LocalScale = Vector3.One;
        image.Sprite = frames[0];
        yield return Wait.Game(0.05);
        image.Sprite = frames[1];
        yield return Wait.Game(0.05);
        image.Sprite = frames[2];
        image.Object.LocalScale = new(1.8f);
        yield return Wait.Game(0.75);
        // The fade takes 0.15 of the last 0.5, so the image is already invisible when it is
        // returned, 1.35 after the start.
        group.FadeTo(0, 0.15);
        yield return Wait.Game(0.5);
        info.collocation();
    }
}
