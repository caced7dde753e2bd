public partial class JXDoober
{
    /// <summary>
    /// A reward on its way from where it was won to where it is kept. Meanwhile it is parked among the player's goods, so that a game that
    /// ends in mid-flight finds it there the next time.
    /// </summary>
    public partial class DooberInfo(string item, int totalAmount, string reason, bool immediateGrant = false)
    {
        private const string ParkedIn = "doobers";
        private const string Powerup = "powerup";

        private string? _id;

        public string Id
        {
            get => _id ?? Item;
            set => _id = value;
        }

        public string Item { get; set; } = item;
        public int TotalAmount { get; set; } = totalAmount;

        /// <summary>What wasn't granted bit by bit yet.</summary>
        public int RemainingAmount { get; set; } = totalAmount;

        public string Reason { get; set; } = reason;

        /// <summary>It is the player's from the start, not only when it arrives.</summary>
        public bool ImmediateGrant { get; set; } = immediateGrant;

        public string? DisperseSoundId { get; set; }
        public string? FlySoundId { get; set; }

        /// <summary>Without it nothing flies.</summary>
        public DooberParams? DooberParams { get; set; }

        public void SpawnInit()
        {
            if (ImmediateGrant) GrantReward();
            else JXInventoryManager.Instance.OrNull()?.Add(ParkedIn, Item, RemainingAmount, "DooberSpawn: " + Reason);
        }

        public void SpawnCollect()
        {
            if (ImmediateGrant) return;
            var amount = RemainingAmount;
            GrantReward();
            JXInventoryManager.Instance.OrNull()?.Remove(ParkedIn, Item, amount, "DooberCollect: " + Reason);
        }

        /// <summary>Gives all that wasn't given yet. What was given before it flies is only to be seen.</summary>
        public void GrantReward(bool deferBlobSave = false)
        {
            var amount = RemainingAmount;
            RemainingAmount = 0;
            if (Item == MarzelBarManager.MARZEL_BAR_ITEM_NAME) GrantMarzelBar(amount);
            else JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, Item, amount, Reason, deferBlobSave);
        }

        /// <summary>Never more than there is.</summary>
        public void GrantPartialReward(int amount, bool deferBlobSave = true)
        {
            amount = Math.Min(amount, RemainingAmount);
            RemainingAmount -= amount;
            if (Item.Contains(Powerup, StringComparison.Ordinal)) GamePowerupManager.Instance.OrNull()?.AwardPowerup(Item, amount, Reason);
            else if (Item == MarzelBarManager.MARZEL_BAR_ITEM_NAME) GrantMarzelBar(amount);
            else JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, Item, amount, Reason, deferBlobSave);
        }

        public void SendCurrencyEconomyStat()
        {
            if (string.IsNullOrEmpty(Reason)) return;
            var parts = Reason.Split('/', StringSplitOptions.TrimEntries);
            StatManager.TrackEconomy(
                TotalAmount, Item.Contains(Powerup, StringComparison.Ordinal) ? Powerup : Item, PartAt(0), PartAt(1), PartAt(2), PartAt(3), PartAt(4),
                JXInventoryManager.Instance.OrNull()?.GetCount(JXInventoryManager.CurrencyInventoryName, Item), "free_credit");

            string? PartAt(int index) => index < parts.Length && parts[index] != "" ? parts[index] : null;
        }

        private static void GrantMarzelBar(int amount) => MarzelBarManager.Instance.OrNull()?.AwardMarzelBar(amount, SourceType.Discoverable);
    }
}
