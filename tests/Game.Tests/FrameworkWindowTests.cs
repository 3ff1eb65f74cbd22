/*
 * Checks that windows requested in one go open in order, and that closing one of them twice leaves
 * its neighbours open and logs no error.
 */
namespace Banners;

public sealed class FrameworkWindowTests
{
    static readonly UI_Rule_Ruledata rules_ = new("ui_functionName_hero", "自己的文字 {", false);

    [Fact]
    public void WindowsOpenOneAfterAnotherAndCloseThemselves()
    {
        using var game = new FrameworkWorld();
        UIWindowMgr.open("UI_Rule", rules_);
        UIWindowMgr.open("UI_Rule", rules_);
        UIWindowMgr.open("UI_Rule", rules_);
        game.Run();
        Assert.Equal("UI_Rule UI_Rule UI_Rule", game.Open);
        var stack = game.Windows.getTopWindowStack()!.ToArray();
        Assert.Equal("自己的文字 {", stack[0].Get<UI_Rule>()!.m_content.Value);

        stack[1].Get<UI_Rule>()!.close();
        // The window is already off the stack, so this second call must not take another one with
        // it.
        stack[1].Get<UI_Rule>()!.close();
        Assert.Equal([stack[0], stack[2]], game.Windows.getTopWindowStack()!);
        game.Run();
        // True once the object is destroyed, which happens in the frames after the close.
        Assert.True(stack[1] == null);
        Assert.Empty(game.Errors);
    }
}
