public class GameDLCSystem;
