/// <summary>
/// Something that goes on for a while, and to which a button at home leads: a kind of event, or a feature with a calendar of its own. Such a feature says so by
/// <see cref="EventsAtHome.Add"/>.
/// </summary>
public interface IEventAtHome
{
    /// <summary>It goes on for this player. Asked every second.</summary>
    bool IsAtHome { get; }

    /// <summary>There is something to do. A mere present is none.</summary>
    bool IsEvent => true;

    string Icon { get; }

    /// <summary>The key of its name.</summary>
    string TitleKey { get; }

    /// <summary>Unix seconds; 0 when it began long ago.</summary>
    long StartTimestamp => 0;

    /// <summary>Unix seconds.</summary>
    long EndTimestamp { get; }

    /// <summary>What its button counts down to, where that is something else than its end.</summary>
    long NextTimestamp => EndTimestamp;

    /// <summary>Nothing is to be done there until <see cref="NextTimestamp"/>: the list says when it comes again, not how long it lasts.</summary>
    bool ComesAgain => false;

    /// <summary>What is said of it in place of a time; nothing by default.</summary>
    string News => "";

    /// <summary>The player hasn't seen it yet.</summary>
    bool IsNew { get; }

    /// <summary>He has met it, in this round or an earlier one. Who hasn't is led there only while it has time: <see cref="EventsAtHome.IsOffered"/>.</summary>
    bool IsKnown => true;

    /// <summary>The player hasn't gone there for long: its button moves once when he comes home.</summary>
    bool IsForgotten => false;

    /// <summary>The level that the player must reach before it begins; 0 when it has begun.</summary>
    int OpensAtLevel => 0;

    /// <summary>How he stands among others, such as his place, and the colour that goes with it: green, white or red. Null where nobody competes.</summary>
    (string Colour, string Text)? Standing => null;

    /// <summary>How much there is: its picture, or none, and the number. The words are for the list, where there is room for them. Null for nothing.</summary>
    (string Icon, string Number, string Words)? Stock => null;

    /// <summary>Something of his waits there to be taken.</summary>
    bool HasGift { get; }

    /// <summary>Its button has come into sight.</summary>
    void CountView() { }

    /// <summary>Its sheet opens, because the player wants it.</summary>
    void OpenFromHome();
}
