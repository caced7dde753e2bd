/*
 * Declares the calls for linking accounts and logging in with them. Associate and Login come in
 * two forms: with a primary session from the caller, or with the client's own session in that
 * role.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <summary>Ties together the accounts that one player has through several networks.</summary>
public abstract class IdentitiesServiceBase
{
    public abstract Task<Result<AssociateError>> Associate(ServiceSession session);
    public abstract Task<Result<AssociateError>> Associate(ServiceSession primarySession, ServiceSession secondarySession);
    /// <summary>
    /// Takes only the account to unlink; the client's signed-in user is the other side.
    /// </summary>
    public abstract Task<Result> Disassociate(Qid qid);
    public abstract Task<IdentitiesGet> Get();
    public abstract Task<IdentitiesLoginResult> Login(ServiceSession[] secondarySessions, LoginStyle loginStyle);
    public abstract Task<IdentitiesLoginResult> Login(ServiceSession primarySession, ServiceSession[] secondarySessions, LoginStyle loginStyle);
}
