public partial class JXDoober
{
    /// <summary>A reward on its way from where it was won to where it is kept.</summary>
    public partial class DooberInfo(string item, int totalAmount, string reason, bool immediateGrant = false)
    {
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

        /// <summary>Adds the whole amount to the purse, each time it is called.</summary>
        public void GrantReward(bool deferBlobSave = false) => throw new NotImplementedException();
    }
}
