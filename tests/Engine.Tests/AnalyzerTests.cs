/*
 * Compiles one-line methods in memory and runs EngineNullAnalyzer over them. Null checks by
 * pattern or by the ?. and ?? operators on engine objects must give BN0001, while ==, plain
 * strings and values that Get, Child or FindDescendant has just returned must not.
 */
using Banners.Analyzers;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Banners.Engine.Tests;

public class AnalyzerTests
{
    [Theory]
    [InlineData("o is null", true)]
    [InlineData("o is not null", true)]
    [InlineData("o?.Name == \"\"", true)]
    [InlineData("(o ?? other) == other", true)]
    [InlineData("(o ??= other) == other", true)]
    [InlineData("component is null", true)]
    [InlineData("other.Parent?.Parent is null", true)]
    [InlineData("other.Get<T>() is null || other.Child(\"x\")?.FindDescendant(\"y\")?.Name == null", false)]
    [InlineData("o == null || other != null", false)]
    [InlineData("text is null || text?.Length > 0 || o is { IsActive: true }", false)]
    public async Task Null_checks_that_miss_destroyed_objects_are_reported(string test, bool isReported)
    {
        // The expression becomes the body of M, so it can use just o, other, component, text and
        // T.
        string code =
            $"using Banners.Engine; class C<T> where T : Component {{ bool M(SceneObject? o, SceneObject other, T? component, string? text) => {test}; }}";
        // The snippet needs the runtime's own assemblies and the engine's, or its types would not
        // resolve.
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Append(typeof(World).Assembly.Location).Select(f => MetadataReference.CreateFromFile(f));
        var compilation = CSharpCompilation.Create("test", [CSharpSyntaxTree.ParseText(code)], references,
            new(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        var found = await compilation.WithAnalyzers([new EngineNullAnalyzer()]).GetAllDiagnosticsAsync();
        // Compiler errors also pass the severity filter, so a snippet that does not compile fails
        // the test. Distinct allows several reports for one expression, as with two checks in a
        // row.
        Assert.Equal(isReported ? ["BN0001"] : [], found.Where(d => d.Severity >= DiagnosticSeverity.Warning).Select(d => d.Id).Distinct());
    }
}
