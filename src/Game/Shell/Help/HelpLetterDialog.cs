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
    private const int Longest = 400;
    private const float Width = 700;
    private const float Height = 240;
    private const float LetterWidth = Width - 60;

    private HelpDesk? _help;
    private JsonMap _about = [];
    private TextInput _text = null!;
    private Button _send = null!;
    private Label _note = null!;
    private SceneObject _letters = null!;
    private SceneObject? _shown;
    private bool _isSending;

    public Element Layout() => Dialog("rose", Say("Letter_Title"), Column(
        14, Space(0, 8), PageView.Marzel(WhereItGoes()),
        Row(12, Field("", 510, Say("Letter_Hint")).Named("Text").With<TextInput>(input =>
            {
                (_text, input.MaxLength) = (input, Longest);
                input.Changed += ShowWhetherWritten;
                input.Submitted += _ => OnSend();
            }),
            Button("green", Say("Letter_Send"), 150, 56).Named("Send").OnEnter().OnClick(OnSend).With<Button>(send => _send = send)),
        Text(" ", TextStyle.Note).Named("Note").With<Label>(label => _note = label),
        Stack(Space(Width)).Named("Letters").Do(place => _letters = place)), 820).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [HelpDesk help, JsonMap about]) return;
        (_help, _about) = (help, about);
        ShowWhetherWritten("");
        StartRoutine(Show(help.Read(), "Letter_Unreadable"));
    }

    private static string WhereItGoes() => OrvaneServicesUrls.Server is { } server ? Say("Letter_Server", "server", new Uri(server).Authority) : Say("Letter_Alone");

    private void ShowWhetherWritten(string text) => _send.IsUsable = !_isSending && text.Trim().Length > 0;

    private void OnSend()
    {
        if (_help != null && _send.IsUsable && _text.Value.Trim() is { Length: > 0 } text) StartRoutine(Send(_help, text));
    }

    private IEnumerator Send(HelpDesk help, string text)
    {
        _isSending = true;
        ShowWhetherWritten(text);
        var call = help.Send(text, _about);
        yield return Show(call, "Letter_Failed");
        _isSending = false;
        if (call is { IsCompletedSuccessfully: true, Result: not null }) (_text.Value, _note.Text) = ("", Say("Letter_Kept"));
        ShowWhetherWritten(_text.Value);
    }

    /// <summary>What can't be had leaves the words in the field, and says so.</summary>
    private IEnumerator Show(Task<JsonList?> call, string fault)
    {
        yield return Wait.For(call);
        if (call is not { IsCompletedSuccessfully: true, Result: { } letters })
        {
            _note.Text = Say(fault);
            yield break;
        }

        _shown.OrNull()?.Destroy();
        if (letters.Count > 0) _shown = Scroll(Width, Height, Column(12, [.. Enumerable.Reverse(letters).OfType<JsonMap>().Select(Draw)])).Build(_letters);
    }

    private static Element Draw(JsonMap letter)
    {
        var ago = JXTime.CurrentUnix() - OrvaneUtil.GetOrDefault(letter, "time", 0L);
        var kept = ago < 60 ? Say("Letter_Now") : Say("Letter_Then", "time", JXTime.Ago(ago));
        var answer = OrvaneUtil.GetOrDefault(letter, "answer", "");
        return Frame("row", 20, 12, Column(
            4, Line(OrvaneUtil.GetOrDefault(letter, "text", "")).With<Label>(static words => words.HasMarkup = false), Row(8, Mark("tick", 16, TextStyle.SoftInk), Line(kept, TextStyle.Note)),
            answer == "" ? Space(0) : Column(0, Speech(answer, LetterWidth - 60, .1f).With<Label>(static words => words.HasMarkup = false), Space(0, 14))).Sized(LetterWidth - 60));
    }
}
