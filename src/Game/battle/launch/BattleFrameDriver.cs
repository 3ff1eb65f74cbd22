namespace Banners;

/// <summary>Steps the running battle once a frame, and reports its result once.</summary>
public sealed class BattleFrameDriver : Component
{
    public BattleField? battleField;
    public Action<cs_battle_result>? resultCB;

    public bool isFinish { get; private set; }

    protected override void Update()
    {
        if (battleField is not { } battle) return;
        battle.update();
        if (battle.result is not { } result) return;
        battleField = null;
        isFinish = true;
        resultCB?.Invoke(result);
    }

    protected override void Destroyed() => battleField = null;
}
