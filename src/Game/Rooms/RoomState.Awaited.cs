/// <summary>In one of the rooms.</summary>
public class RoomState : MainState;
