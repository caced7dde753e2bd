using System.Collections;
using static Stage.Ui;

/// <summary>
/// A field to look for friends by their names. Of a large circle the game knows only some people: whom it doesn't know, the player finds by his whole name.
/// </summary>
public sealed class FriendSearch : Component
{
    private const int LongestSearch = Friend.LongestName;
    private const float SecondsAfterTyping = .6f;

    private Action<string> _find = null!;
    private Routine? _asking;

    /// <param name="find">Shows whose names hold the text. Called again when somebody has been found.</param>
    public static Element Layout(float width, Action<string> find) => Field("", width, QLoc.T("Dialogs", "MFS_Search"))
        .Named("Search")
        .Add<FriendSearch>(search =>
        {
            search._find = find;
            var input = search.Get<TextInput>()!;
            input.MaxLength = LongestSearch;
            input.Changed += search.Find;
        });

    private void Find(string text)
    {
        _find(text);
        _asking?.Stop();
        if (text.Trim() is { Length: > 0 } name && SocialManager.GetFriendByUserId(name) == null) _asking = StartRoutine(AskFor(name, text));
    }

    private IEnumerator AskFor(string name, string text)
    {
        yield return Wait.Seconds(SecondsAfterTyping);
        yield return GameFacebookWrapper.Find(name, () => _find(text));
    }
}
