namespace Banners;

public sealed partial class BattleGuideMgr
{
    public enum StepType
    {
        /// <summary>A click on the target.</summary>
        ClickOneButton,

        /// <summary>A click anywhere, which the target receives.</summary>
        ClickWindow,

        /// <summary>A straight line on the ground from the first target to the second; a click anywhere goes on.</summary>
        Line,

        /// <summary>The same with a corner.</summary>
        TurnLine,

        /// <summary>A straight line, and one with a corner from the third target to the fourth.</summary>
        Line_And_TurnLine,

        /// <summary>A click anywhere, which nobody receives. A target is only pointed at.</summary>
        ClickAnywhere,

        /// <summary>A drag from one formation slot to another.</summary>
        Drag,
    }

    public sealed record StepInfo(StepType type, SceneObject? tarValue0 = null, SceneObject? tarValue1 = null)
    {
        public SceneObject? tarValue2 { get; init; }
        public SceneObject? tarValue3 { get; init; }

        /// <summary>The pulsing circle, and with it the bobbing arrow.</summary>
        public bool needAnim { get; init; }

        public bool needAnimEffect { get; init; }
        public UIForceGuide.TipsInfo? tipsInfo { get; init; }

        /// <summary>The target receives nothing, because <see cref="cb"/> acts for it.</summary>
        public bool isScripted { get; init; }

        /// <summary>The press completes the step, without waiting for the release.</summary>
        public bool endsOnPress { get; init; }

        /// <summary>Runs after the step, before the next one.</summary>
        public Action? cb { get; init; }

        internal bool HasTargets => type switch
        {
            StepType.ClickAnywhere => true,
            StepType.ClickOneButton or StepType.ClickWindow => IsVisible(tarValue0),
            StepType.Line_And_TurnLine => IsVisible(tarValue0) && IsVisible(tarValue1) && IsVisible(tarValue2) && IsVisible(tarValue3),
            _ => IsVisible(tarValue0) && IsVisible(tarValue1),
        };

        static bool IsVisible(SceneObject? target) => target != null && target.IsActiveInHierarchy;
    }
}
