public partial class MarzelTasksManager
{
    /// <summary>Something to do: what it is about, and whether the player knows it already.</summary>
    public class MarzelTaskContainer(ProtoData data, bool isNew)
    {
        public ProtoData Data => data;

        /// <summary>The spot, or the one behind which a secret waits.</summary>
        public ProtoSocket? SocketData { get; } =
            data as ProtoSocket ?? JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>((data as ProtoFactoryReveal)?.parentSocketId);

        /// <summary>A spot or a secret: it stays until it is done. All else is asked for anew each time.</summary>
        public bool IsInRoom => data is ProtoSocket or ProtoFactoryReveal;

        public bool IsComplete { get; private set; } = data is ProtoSocket { IsOwned: true };

        public bool IsNew { get; private set; } = isNew && data is not ProtoSocket { IsOwned: true } and not ProtoSocket { stageId: >= 2 };

        public void UpdateData() => IsNew = false;

        public void MarkCompleted() => (IsComplete, IsNew) = (true, false);
    }
}
