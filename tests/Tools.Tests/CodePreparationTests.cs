using System.Runtime;
using Banners.App;

namespace Banners.Tools;

public class CodePreparationTests
{
    /// <summary>The game runs it on a thread of its own, where a failure would go unnoticed.</summary>
    [Fact]
    public void Every_method_can_be_compiled_before_it_is_called()
    {
        long before = JitInfo.GetCompiledMethodCount(currentThread: true);
        CodePreparation.Run();
        Assert.True(JitInfo.GetCompiledMethodCount(currentThread: true) - before > 1000);
    }
}
