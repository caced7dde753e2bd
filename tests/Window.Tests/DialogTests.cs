using Xunit;

namespace Desktop.Tests;

public class DialogTests
{
    /// <summary>Every dialog of the game is opened in the real window; the pictures stay in artifacts/dialogs to be looked at.</summary>
    [Fact]
    public void EveryDialogIsDrawn()
    {
        var names = DialogTemplates.PathFromTypeName.Keys.Order().ToArray();
        Assert.Contains(typeof(GetLivesDialog).Name, names); // the game's own: only an assembly that somebody names is looked through
        var folder = Path.Combine(GameProcess.Root, "artifacts", "dialogs");
        if (Directory.Exists(folder)) Directory.Delete(folder, true);
        Directory.CreateDirectory(folder);
        var script = Path.Combine(folder, "script.txt");
        File.WriteAllLines(script, names.Select(static name => $"type {name}\nwait 45\nshot {name}"));
        using var gallery = GameProcess.Gallery("--scene", "Dialogs", "--fast", "--script", script, "--shots", folder);
        gallery.End(600);
        Assert.Equal(names, Directory.GetFiles(folder, "*.png").Select(Path.GetFileNameWithoutExtension).Order());
    }
}
