/// <summary>A component that may register with the game manager to be saved.</summary>
public interface IUserBlobCallbacksBase;
