using static Stage.Ui;

/// <summary>Shows how much of something the player has, and counts along when that changes.</summary>
public sealed class PurseWidget : Component
{
    private const float CountTime = .5f;

    public string ItemName = "";
    public Label Amount = null!;

    private float _shown;

    public static Element Build(string itemName, string icon, float width = 130) => Purse(icon, "", false, width).Named("Purse " + itemName).Do(built => built.Add<PurseWidget>(purse =>
        (purse.ItemName, purse.Amount) = (itemName, built.Find("Amount")!.Get<Label>()!)));

    protected override void OnEnabled()
    {
        JXEngineNotifications.ResourceChanged += OnResourceChanged;
        _shown = Count;
        Show();
    }

    protected override void OnDisabled() => JXEngineNotifications.ResourceChanged -= OnResourceChanged;

    private int Count => JXInventoryManager.Instance.OrNull()?.GetCount(JXInventoryManager.CurrencyInventoryName, ItemName) ?? 0;

    private void OnResourceChanged(string inventory, string item, int amount, int delta, string reason)
    {
        if (inventory == JXInventoryManager.CurrencyInventoryName && item == ItemName)
            this.To(amount, CountTime, static purse => purse._shown, static (purse, shown) =>
            {
                purse._shown = shown;
                purse.Show();
            }).Alone();
    }

    private void Show() => Amount.Text = LocaleFormatter.formatNumber(MathF.Round(_shown), "number");
}
