/*
 * Runs a game and a publishing server in one process and follows a telephone number from the card
 * on the map, through the dialog, to the list that the host reads. The game runs only while the
 * test waits for a condition, and the server is started and stopped on other threads. Both keep
 * their files below one temporary folder, so that the last step can search everything that was
 * written for the number in plain text.
 */
using System.Text;
using Orvane.Publishing;
using Orvane.Qkit.Services.Common;
using Orvane.Serving;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The host of a server would like to call his players: from the card that asks to the number that he reads.</summary>
public sealed class TelephoneTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    private string Own => Path.Combine(_folder, "anna");
    private string Hosted => Path.Combine(_folder, "server");

    /// <summary>
    /// The folder goes last and with all it holds, since the player's files and the server's lie in
    /// it.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void APlayerLeavesHisNumber()
    {
        var options = ServerOptions.Read(["--serve", $"{Crowd.FindPort()}", "--folder", Hosted]);
        var server = new PublisherServer(options);
        Await(server.Start);
        // The reward checked below comes from this file: 40 on top of what the player owned when
        // he was asked.
        File.WriteAllLines(Path.Combine(Hosted, "telephone.txt"), ["key = " + new string('7', 64), "gold = 40"]);
        UserFolder.Path = Own;
        OrvaneServicesUrls.UseServer(server.Url);
        StartGame();
        Wait(static () => VarioManager.Instance!.PullExperiments());
        Wait(static () => IsAsked);
        var gold = InventoryHelper.GetHardCurrencyOwned();

        InterstitialManager.ShowInterstitialDialog(InterstitialType.VipPhoneNumber, InterstitialManager.SurfacingPoint.Map);
        Wait(static () => Sheet?.Get<JXDialog>() is { IsOpenComplete: true });
        Write("Name", "A");
        Write("Number", "0105");
        // The separators are set anew over typed and pasted digits alike: "0105" and "554477" give
        // 010-555-4477.
        Field("Number").OnText("554477"); // from his clipboard
        Assert.Equal(("010-555-4477", false), (Field("Number").Value, Submit.IsUsable)); // a name has two letters
        Write("Name", "nna");
        // The name is complete now, but nobody answers. The failed attempt must give no gold and
        // leave the button usable for another try.
        Await(() => server.DisposeAsync().AsTask());
        Click("Submit");
        Wait(static () => Submit.IsUsable);
        Assert.Equal((gold, true), (InventoryHelper.GetHardCurrencyOwned(), Says("Telephone_Failed")));

        // The same options mean the same port and folder, so the address that the game was given
        // above still holds.
        server = new PublisherServer(options);
        Await(server.Start);
        Click("Submit");
        Wait(static () => Find("Done") is { IsActiveInScene: true });
        Assert.Equal((gold + 40, false), (InventoryHelper.GetHardCurrencyOwned(), IsAsked));
        Click("Done");
        Wait(static () => Sheet == null);
        // Closing the dialog must not pay a second time.
        Assert.Equal(gold + 40, InventoryHelper.GetHardCurrencyOwned());

        Dialogs.Open(new VIPPhoneNumberDialog(0, "Q", null)); // so the circle knows him
        Wait(static () => Sheet?.Get<JXDialog>() is { IsOpenComplete: true });
        Write("Number", "+49 30 1234567");
        // A number that starts with a plus keeps the spaces as they were typed. Submit is usable
        // although no name is written here.
        Assert.Equal(("+49 30 1234567", true), (Field("Number").Value, Submit.IsUsable));

        using (var host = new Caretaker(Hosted, static () => DateTime.UtcNow)) Assert.EndsWith(", Anna: 010-555-4477", host.ShowTelephones());
        Await(() => server.DisposeAsync().AsTask());
        Packages.StopCounting();
        // Latin1 turns each byte into one character, so the digits would be found in binary files,
        // too.
        foreach (var file in Directory.GetFiles(_folder, "*", SearchOption.AllDirectories))
            Assert.DoesNotContain("555-4477", Encoding.Latin1.GetString(File.ReadAllBytes(file)));
    }

    /// <summary>
    /// False as well while there is no manager or no card, because null is not equal to true.
    /// </summary>
    private static bool IsAsked =>
        InterstitialManager.Instance.OrNull()?.GetCard(
            nameof(InterstitialType.VipPhoneNumber))?.CheckRequirements(InterstitialManager.SurfacingPoint.Map) == true;
    private static SceneObject? Sheet => World.Get<VIPPhoneNumberDialog>().OrNull()?.Object;
    private static Button Submit => Find("Submit")!.Get<Button>()!;

    /// <summary>
    /// Compares with the translated text, so it holds in whatever language the game runs.
    /// </summary>
    private static bool Says(string key) => Sheet!.AllBelow<Label>().Exists(label => label.Text == Orvane.Qkit.QLocalization.QLoc.T("Dialogs", key));

    private static TextInput Field(string name) => Sheet!.Find(name)!.Get<TextInput>()!;

    /// <summary>
    /// Each letter arrives by itself, as from a keyboard, so the field formats its text after each
    /// one.
    /// </summary>
    private static void Write(string field, string text)
    {
        foreach (var letter in text) Field(field).OnText($"{letter}");
    }

    /// <summary>On another thread: what the web server leaves to the one that it was called on would wait for the game, which waits here.</summary>
    private static void Await(Func<Task> work) => Assert.True(Task.Run(work).Wait(60_000));

    /// <summary>The server answers on threads of its own.</summary>
    private static void Wait(Func<bool> condition, [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string what = "") => Until(
        () =>
        {
            // Gives the server's threads time between two looks at the condition.
            Thread.Sleep(1);
            return condition();
        }, 20_000, what);
}
