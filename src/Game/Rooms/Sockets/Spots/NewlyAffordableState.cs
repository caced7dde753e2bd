public partial class SocketObject
{
    /// <summary>The moment after a level in which the last star makes a spot affordable.</summary>
    public sealed class NewlyAffordableState(ProtoSocket socket)
    {
        public enum EState
        {
            Init = 0,
            IsPlaying = 1,
            Done = 2,
            Cancelled = 3,
        }

        private bool _onRails;

        public ProtoSocket Socket { get; } = socket;

        public EState State { get; private set; }

        public bool IsActive => State is EState.Init or EState.IsPlaying;

        public bool ShouldPlay => State == EState.Init;

        public bool IsPlaying
        {
            get => State == EState.IsPlaying;
            set => State = EState.IsPlaying;
        }

        public bool IsDone
        {
            get => State == EState.Done;
            set => State = EState.Done;
        }

        public bool IsCancelled
        {
            get => State == EState.Cancelled;
            set => State = EState.Cancelled;
        }

        /// <summary>Meanwhile the player is led by the hand, and the HUD gives way.</summary>
        public bool OnRails
        {
            get => _onRails;
            set
            {
                if (_onRails == value) return;
                _onRails = value;
                FTUEManager.SetOnRails(value);
                if (value) HUDTween.RaiseTween(HUDTweenType.disperse);
                else HUDTween.RaiseReset(HUDTweenType.disperse);
            }
        }

        public static bool IsSocketNewlyAffordable(ProtoSocket? socket, bool processQuests = false) =>
            socket is { noArt: false } && SocketManager.Instance.OrNull()?.GetNewlyAffordableSocket(false) == socket;

        public static void SetSeenFlag(ProtoSocket? socket)
        {
            if (socket != null) InventoryHelper.SetFlag(socket.GetSeenNewlyAffordableFlagId(), 1);
        }

        public void Cancel()
        {
            OnRails = false;
            IsCancelled = true;
        }
    }
}
