public enum ProtoQuestStartState
{
    Any = 0,
    MapState = 1,
    GameState = 2,
    RoomState = 3,
}
