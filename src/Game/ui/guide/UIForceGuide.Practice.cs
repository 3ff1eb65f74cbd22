namespace Banners;

public partial class UIForceGuide
{
    sealed class Practice
    {
        public bool IsOn;
    }

    /// <summary>Set by the lesson on passive skills: the next choice of a teacher brings a demonstration hero instead of the list.</summary>
    public static bool SkillMethodsPractice
    {
        get => Client.Current.Get(static () => new Practice()).IsOn;
        set => Client.Current.Get(static () => new Practice()).IsOn = value;
    }
}
