namespace Banners;

public partial class UIForceGuide
{
    sealed class Practice
    {
        public bool IsOn;
    }

    /// <summary>Set by the passive skill guide: the next choice of a teacher shows a demonstration hero instead of the list.</summary>
    public static bool SkillMethodsPractice
    {
        get => Client.Current.Get(static () => new Practice()).IsOn;
        set => Client.Current.Get(static () => new Practice()).IsOn = value;
    }
}
