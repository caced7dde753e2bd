/// <summary>
/// What the player is in the middle of while a part of a screen is laid out anew: a word that he writes, a list in which he has come so far.
/// </summary>
public sealed class LeftAsItWas
{
    private readonly List<(string Text, bool IsSelected)> _written;
    private readonly List<float> _scrolled;

    private LeftAsItWas(SceneObject part)
    {
        _written = part.AllBelow<TextInput>(true).ConvertAll(static field => (field.Value, field.IsSelected));
        _scrolled = part.AllBelow<ScrollView>(true).ConvertAll(static view => view.Panel.Exists() ? view.DragAmount.Y : 0);
    }

    /// <summary>Builds the new layout in the place of all that stands there.</summary>
    public static void LayOut(SceneObject place, Element layout)
    {
        var before = new LeftAsItWas(place);
        place.DestroyChildren();
        layout.Build(place);
        before.BringTo(place);
    }

    public static LeftAsItWas In(SceneObject part) => new(part);

    public void BringTo(SceneObject part)
    {
        foreach (var (field, (text, isSelected)) in part.AllBelow<TextInput>(true).Zip(_written))
        {
            if (isSelected) UiKeys.Select(field.Object); // he is in the middle of a word
            field.Value = text;
        }

        foreach (var (view, amount) in part.AllBelow<ScrollView>(true).Zip(_scrolled))
            if (amount > 0) view.Object.Add<ScrollsThere>(way => way.Amount = amount);
    }

    /// <summary>As soon as the list is filled and has its places.</summary>
    private sealed class ScrollsThere : Component
    {
        private const int Ticks = 3;

        private int _waited;

        public float Amount { get; set; }

        protected override void OnLateFrame()
        {
            if (++_waited < Ticks) return;
            Get<ScrollView>()!.SetDragAmount(0, Amount, true);
            Destroy();
        }
    }
}
