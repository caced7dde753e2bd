/// <summary>Until the spot that the last win has paid for is seen in a state, or one further on.</summary>
public sealed class NewlyAffordableSocketWaitForState(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        if (SocketManager.Instance.OrNull()?.GetNewlyAffordableSocket(false, false) == null) Complete();
        else SocketManager.SocketObjectVisualChanged += OnVisualChanged;
    }

    /// <summary>Nobody sees it who has left the room.</summary>
    public override void Update()
    {
        if (TransitionManager.Instance.OrNull() is { IsRoomState: false }) Complete();
    }

    public override void Finish()
    {
        SocketManager.SocketObjectVisualChanged -= OnVisualChanged;
        base.Finish();
    }

    private void OnVisualChanged(SocketObject socket, SocketObject.EVisibleState state, bool onStart, bool isNewlyAffordableMoment)
    {
        var wanted = SocketStates.Parse(GetText(1));
        if (isNewlyAffordableMoment && (state > wanted || (state == wanted && (!onStart || GetBool(2))))) Complete();
    }
}
