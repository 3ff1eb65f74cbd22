namespace Banners;

/// <summary>Tells the player what just happened: skills that are announced, heroes who fell, what a skill does.</summary>
public sealed class BattleUITipsMgr : UiComponent
{
    const double SlideTime = 0.5, ShowTime = 1.5;

    public BattleUITips tips_error_text = null!, tips_HeroSkill = null!, tips_JiKui = null!, tips_SkillDesc = null!;

    /// <summary>The heights of the places on either side, and how far out a tip stands hidden and shown. The remote side mirrors the local one.</summary>
    public List<float> posYs = [];
    public float posX_local_hide, posX_local_show;

    readonly List<BattleUITips> order_local_ = [], order_remote_ = [];
    readonly Dictionary<BattleUITips, int> places_ = [];

    protected override void Created() => allHide();

    public void allHide()
    {
        tips_error_text.Object.IsActive = false;
        tips_SkillDesc.setSkillDesc(false, "", null);
    }

    public void showErrorText(string text) => tips_error_text.initialize_ErrorText(text);
    public void initTipsHeroSkill(bool isLocal, Sprite? sprite, string skillName, string heroName) => tips_HeroSkill.init_HeroSkill(isLocal, sprite, skillName, heroName);
    public void initTipsHeroJiKui(bool isLocal, Texture? texture) => tips_JiKui.init_HeroJikui(isLocal, texture);

    /// <summary>Slides a tip in from its side and out again. Where every place is taken it goes over the oldest, which leaves in its own time.</summary>
    public void tween(bool isLocal, BattleUITips tip)
    {
        var order = isLocal ? order_local_ : order_remote_;
        order.RemoveAll(t => t == null);
        if (order.Count < posYs.Count) places_[tip] = Enumerable.Range(0, posYs.Count).First(slot => !order.Exists(t => places_[t] == slot));
        else
        {
            places_.Remove(order[0], out int slot);
            places_[tip] = slot;
            order.RemoveAt(0);
        }
        order.Add(tip);
        float side = isLocal ? 1 : -1;
        tip.Object.LocalPosition = new(posX_local_hide * side, posYs[places_[tip]], 0);
        tip.Object.IsActive = true;
        World.Tweens.Sequence(tip.Object)
            .Append(tip.Object.MoveLocalTo(Only.X(posX_local_show * side), SlideTime)).Wait(ShowTime - SlideTime)
            .Append(tip.Object.MoveLocalTo(Only.X(posX_local_hide * side), SlideTime))
            .OnDone(() =>
            {
                if (order.Remove(tip)) places_.Remove(tip);
                tip.Object.Destroy();
            });
    }
}
