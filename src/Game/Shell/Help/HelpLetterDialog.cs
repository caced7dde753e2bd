/*
 * Lays out a letter box above a list of earlier letters, and fills that list through the help
 * desk. Layout has to be built before Setup runs, since it sets the fields that Setup and Show
 * use. Show gets its letters either from the first read or from LetterBox.Sent, each time the
 * whole list, and so it replaces the old one instead of adding to it.
 */
using System.Collections;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using static Stage.Ui;

/// <summary>
/// A few words to whoever helps, and below them what the player has written before, with the answers. It is set up with the help desk, and with what
/// that is to know of him.
/// </summary>
[Dialog(Results = ["Close"])]
public class HelpLetterDialog : ModalDialog, IHasLayout
{
    private const float Width = 700;
    private const float Height = 200;
    private const float LetterWidth = Width - 60;

    private LetterBox _letter = null!;
    private SceneObject _letters = null!;
    private SceneObject? _shown;

    public Element Layout() => Dialog("rose", Say("Letter_Title"), Column(
        14, Space(0, 8), PageView.Marzel(WhereItGoes()),
        LetterBox.Layout(Width, 92, Say("Letter_Hint")).With<LetterBox>(letter =>
        {
            _letter = letter;
            letter.Sent += Show;
        }),
        Stack(Space(Width)).Named("Letters").Do(place => _letters = place)), 820).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        // Without exactly these two arguments the box gets no help desk, and its send button stays
        // unusable.
        if (setupArgs is not [HelpDesk help, JsonMap about]) return;
        _letter.SetUp(help, about);
        StartRoutine(Read(help));
    }

    internal static string WhereItGoes() =>
        OrvaneServicesUrls.Server is { } server ? QLoc.T2("Dialogs", "Letter_Server", "server", new Uri(server).Authority) : QLoc.T("Dialogs", "Letter_Alone");

    private IEnumerator Read(HelpDesk help)
    {
        var call = help.Read();
        yield return Wait.For(call);
        if (call is { IsCompletedSuccessfully: true, Result: { } letters }) Show(letters);
        else _letter.Tell(Say("Letter_Unreadable"));
    }

    private void Show(JsonList letters)
    {
        _shown.OrNull()?.Destroy();
        // Must come before MarkRead, which raises the read count to the number of answers. With
        // three answers, two of them read, one is unread here and none after it.
        if (HelpDesk.CountUnread(letters) > 0) _letter.Tell(Say("Letter_Answered"));
        HelpDesk.MarkRead(letters);
        if (letters.Count > 0) _shown = Scroll(Width, Height, Column(12, [.. Enumerable.Reverse(letters).OfType<JsonMap>().Select(Draw)])).Build(_letters);
    }

    private static Element Draw(JsonMap letter)
    {
        // In seconds. Up to 59 counts as now, and so does a negative value, when the letter's time
        // is ahead of this clock; from 60 on the age is told.
        var ago = JXTime.CurrentUnix() - OrvaneUtil.GetOrDefault(letter, "time", 0L);
        var kept = ago < 60 ? Say("Letter_Now") : Say("Letter_Then", "time", JXTime.Ago(ago));
        var answer = OrvaneUtil.GetOrDefault(letter, "answer", "");
        return Frame("row", 20, 12, Column(
            4,
            Line(OrvaneUtil.GetOrDefault(letter, "text", "")).With<Label>(static words => words.HasMarkup = false),
            Row(8, Mark("tick", 16, TextStyle.SoftInk), Line(kept, TextStyle.Note)),
            answer == "" ? Space(0) : Column(0, Speech(answer, LetterWidth - 60, .1f).With<Label>(static words => words.HasMarkup = false), Space(0, 14)))
            .Sized(LetterWidth - 60));
    }
}
