/// <summary>Tells a few figures by which a saved game can be recognised from outside: the level, the purse.</summary>
public interface IUserBlobProgressCallbacks
{
    JsonMap GetBlobProgressDetailsToSave();
}
