/// <summary>Where the player is, by the stack of states.</summary>
public static class GameStateExtensions
{
    extension(JXGameStateManager states)
    {
        public bool IsInMap() => states.IsTypeInStack<MapState>();

        public bool IsInRoom() => states.IsTypeInStack<RoomState>();

        /// <summary>False while the map's scene isn't there yet: ask again.</summary>
        public bool PushInitialMapState()
        {
            if (MapState.Instance.OrNull() is not { } map) return false;
            states.PushGameState(map);
            if (TransitionManager.Instance.OrNull() is { } transitions) transitions.CurrentState = map;
            return true;
        }
    }
}
