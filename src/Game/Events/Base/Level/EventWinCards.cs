using System.Collections;

/// <summary>All that a won level has brought for events, on cards at the left of its sheet.</summary>
public sealed class EventWinCards : Component
{
    private readonly List<EventPostLevelWinWidget> _cards = [];

    public bool IsBusy => _cards.Exists(static card => card.Exists() && card.IsBusy);

    /// <summary>They offer something, on which the player has to decide.</summary>
    public bool HasOffers => Object.GetBelow<Button>().Exists();

    public void Fill()
    {
        foreach (var kind in EventManager.Instance.OrNull()?.GetAllEventManagers() ?? [])
        {
            if (!kind.HasActivePostLevelWinWidget || kind.ActivePostLevelWinWidget is not { } template) continue;
            var card = template.Copy(Object).GetBelow<EventPostLevelWinWidget>(true)!;
            card.About = () => kind.TitleKey is { Length: > 0 } title ? QLoc.T("Dialogs", title) : "";
            card.Initialize(kind.Context!);
            _cards.Add(card);
            card.Object.IsActive = !card.ReadyToClose; // not each has something to say
        }

        foreach (var card in _cards) card.LeaveRoomForOffer(HasOffers);
        Object.IsActive = _cards.Exists(static card => !card.ReadyToClose);
    }

    /// <summary>One after the other.</summary>
    public IEnumerator ShowMore()
    {
        foreach (var card in _cards)
            if (!card.ReadyToClose) yield return card.ShowMore();
    }

    /// <summary>What they had to give is the player's, whichever way he leaves.</summary>
    public void Close()
    {
        foreach (var card in _cards)
            if (card.Exists() && !card.ReadyToClose) card.Close();
    }
}
