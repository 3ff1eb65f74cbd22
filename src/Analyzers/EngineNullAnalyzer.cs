/*
 * Reports null tests that look only at the reference of an engine object. Initialize finds the
 * engine's base type for each compilation and hands it to Check, which runs for each registered
 * operation and picks out the tested expression. IsEngineObject then decides by that expression's
 * static type, and IsFound exempts calls to the engine's own methods. Check keeps its state in
 * parameters and locals, so it can run on several threads.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Banners.Analyzers;

/// <summary>
/// A destroyed engine object counts as null in == and !=. 'is null', '?.' and '??' test only the reference and would miss that, so they are not allowed on
/// engine objects. Objects just returned by the engine's lookup methods are alive and may be tested in any way.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class EngineNullAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule_ = new(
        "BN0001", "Null check that misses destroyed objects",
        "'{0}' does not see that a {1} is destroyed: compare with == or !=", "Usage", DiagnosticSeverity.Warning, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(rule_);

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            // Without this type the compilation has no engine objects, so nothing is registered.
            // The symbol is looked up for each compilation, since symbols of different
            // compilations may not compare as equal.
            if (start.Compilation.GetTypeByMetadataName("Banners.Engine.EngineObject") is not { } root) return;
            start.RegisterOperationAction(
                c => Check(c, root), OperationKind.IsPattern, OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment);
        });
    }

    static void Check(OperationAnalysisContext context, INamedTypeSymbol root)
    {
        var (tested, test) = context.Operation switch
        {
            IIsPatternOperation { Pattern: var p, Value: var v } when IsNull(p) => (v, "is null"),
            IIsPatternOperation { Pattern: INegatedPatternOperation n, Value: var v } when IsNull(n.Pattern) => (v, "is not null"),
            IConditionalAccessOperation a => (a.Operation, "?."),
            ICoalesceOperation c => (c.Value, "??"),
            ICoalesceAssignmentOperation c => (c.Target, "??="),
            _ => (null, ""),
        };
        if (tested?.Type is { } type && IsEngineObject(type, root) && !IsFound(tested, root))
            context.ReportDiagnostic(Diagnostic.Create(rule_, context.Operation.Syntax.GetLocation(), test, type.Name));
    }

    /// <summary>
    /// Goes by the namespace that declares the called method, which must be exactly that of the
    /// root type. Only a direct call counts: the same result kept in a variable is checked like
    /// other values.
    /// </summary>
    static bool IsFound(IOperation tested, INamedTypeSymbol root) =>
        tested is IInvocationOperation { TargetMethod: { } method }
            && SymbolEqualityComparer.Default.Equals(method.ContainingNamespace, root.ContainingNamespace);

    /// <summary>
    /// HasValue separates a constant that is null from an expression without a constant value,
    /// whose Value is null too.
    /// </summary>
    static bool IsNull(IPatternOperation pattern) =>
        pattern is IConstantPatternOperation { Value.ConstantValue: { HasValue: true, Value: null } };

    static bool IsEngineObject(ITypeSymbol type, INamedTypeSymbol root)
    {
        // A type parameter has no base type to climb, so its constraints are followed instead.
        // With T : U and U : EngineObject, T is found through U.
        if (type is ITypeParameterSymbol parameter)
        {
            foreach (var constraint in parameter.ConstraintTypes)
                if (IsEngineObject(constraint, root)) return true;
            return false;
        }
        for (var t = type; t is not null; t = t.BaseType)
            if (SymbolEqualityComparer.Default.Equals(t, root)) return true;
        return false;
    }
}
