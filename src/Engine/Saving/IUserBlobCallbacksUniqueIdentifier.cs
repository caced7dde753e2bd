/// <summary>Several components of one class on one object: this tells their sections apart.</summary>
public interface IUserBlobCallbacksUniqueIdentifier
{
    string UniqueIdentifier { get; }
}
