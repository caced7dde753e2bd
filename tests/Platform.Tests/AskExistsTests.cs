using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Xunit;

namespace Stage.Tests;

/// <summary>Whoever asks whether something on the stage is null hears of it while he builds.</summary>
public class AskExistsTests
{
    private const string Code = """
        #nullable enable
        using Stage;

        public class Asking(SceneObject? thing, Widget? widget, Label[] labels, string? text)
        {
            public bool? Ask(int i) => i switch
            {
                00 => thing != null, // refused
                01 => null == widget, // refused
                02 => widget is null, // refused
                03 => widget is not null, // refused
                04 => thing is { }, // refused
                05 => thing is not { IsActive: true }, // refused
                06 => thing?.IsActive, // refused
                07 => (widget ?? labels[0]).IsEnabled, // refused
                08 => labels[0].Object.Parent?.IsActive, // refused
                09 => text?.Length > 0 && thing.Exists() && thing?.Parent is null, // refused

                10 => thing.Exists(),
                11 => thing.OrNull()?.IsActive,
                12 => (widget.OrNull() ?? labels[0]).IsEnabled,
                13 => thing.OrNull() is { IsActive: true },
                14 => labels[0].Get<HitArea>() != null, // what a look-up gives is there, or null
                15 => labels[0].Get<HitArea>()?.IsEnabled,
                16 => thing == labels[0].Object,
                17 => widget is Label,
                18 => text != null && labels != null && text?.Length > 0,
                _ => null,
            };
        }
        """;

    [Fact]
    public async Task ANullTestOnTheStageIsRefusedInAnySpelling()
    {
        var assemblies = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator);
        var end = TestContext.Current.CancellationToken;
        var program = CSharpCompilation.Create("asking",
            [CSharpSyntaxTree.ParseText(Code, cancellationToken: end)],
            assemblies.Select(static path => MetadataReference.CreateFromFile(path)),
            new(OutputKind.DynamicallyLinkedLibrary));
        Assert.Empty(program.GetDiagnostics(end).Where(static problem => problem.Severity == DiagnosticSeverity.Error));

        var found = await program.WithAnalyzers([new AskExists()]).GetAnalyzerDiagnosticsAsync(end);
        var lines = Code.Split('\n');
        Assert.Equal(
            lines.Where(static line => line.EndsWith("// refused")),
            found.Select(problem => lines[problem.Location.GetLineSpan().StartLinePosition.Line]).Order().Distinct());
        Assert.All(found, static problem => Assert.Equal(("STAGE001", DiagnosticSeverity.Error), (problem.Id, problem.Severity)));
    }
}
