/*
 * Takes the player's words, sends them through the help desk and reports the outcome in a note.
 * Layout builds the parts and Find wires them, but nothing can be sent until SetUp has brought the
 * help desk. The button's IsUsable is the one gate for both clicking and submitting, and
 * ShowWhetherWritten works it out anew whenever text or state changes.
 */
using System.Collections;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using static Stage.Ui;

/// <summary>Room for a letter to whoever helps, and the button that sends it. What couldn't be sent stays there, and the note says so.</summary>
public sealed class LetterBox : Component
{
    private const int Longest = 400;

    private HelpDesk? _help;
    private JsonMap _about = [];
    private TextInput _text = null!;
    private Button _send = null!;
    private Label _note = null!;
    private bool _isSending;

    /// <summary>With all that he has written so far.</summary>
    public event Action<JsonList>? Sent;

    /// <summary>
    /// The field gets what the button's 150 and the gap of 12 leave: 538 of 700.
    /// </summary>
    public static Element Layout(float width, float height, string hint = "") => Column(
        8, Row(12, LongField(width - 162, height, hint).Named("Letter"), Button("green", Say("Letter_Send"), 150, 56).Named("Send")),
        Text(" ", TextStyle.Note).Named("Note")).Add<LetterBox>(static box => box.Find());

    /// <param name="about">What the help is to know of the player.</param>
    public void SetUp(HelpDesk help, JsonMap about)
    {
        (_help, _about) = (help, about);
        ShowWhetherWritten(_text.Value);
    }

    public void Tell(string note) => _note.Text = note;

    private static string Say(string key) => QLoc.T("Dialogs", key);

    private void Find()
    {
        (_text, _send, _note) = (Object.Find("Letter")!.Get<TextInput>()!, Object.Find("Send")!.Get<Button>()!, Object.Find("Note")!.Get<Label>()!);
        _text.MaxLength = Longest;
        _text.Changed += ShowWhetherWritten;
        _text.Submitted += _ => Send();
        _send.Clicked += Send;
        _send.IsUsable = false;
    }

    private void ShowWhetherWritten(string text) => _send.IsUsable = !_isSending && _help != null && text.Trim().Length > 0;

    private void Send()
    {
        // Submitting from the field comes here too, past the button, so the check is repeated. A
        // usable button also means that _help is set.
        if (_send.IsUsable) StartRoutine(Send(_help!, _text.Value.Trim()));
    }

    private IEnumerator Send(HelpDesk help, string text)
    {
        _isSending = true;
        ShowWhetherWritten(text);
        var call = help.Send(text, _about);
        yield return Wait.For(call);
        // Has to be cleared before the last ShowWhetherWritten, or the button would stay unusable.
        // After a failure the text is still there and can be sent again.
        _isSending = false;
        if (call is { IsCompletedSuccessfully: true, Result: { } letters })
        {
            (_text.Value, _note.Text) = ("", Say("Letter_Kept"));
            // Comes after the note is set, so that a listener can replace it through Tell.
            Sent?.Invoke(letters);
        }
        else
        {
            _note.Text = Say("Letter_Failed");
        }

        ShowWhetherWritten(_text.Value);
    }
}
