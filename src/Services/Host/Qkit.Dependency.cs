using System.Runtime.CompilerServices;

namespace Orvane.Qkit;

public sealed partial class Qkit
{
    /// <summary>Describes a package: which others it needs, and how its services are made.</summary>
    public abstract class Dependency
    {
        public virtual IReadOnlyCollection<Type> Dependencies => [];

        public abstract void Init(Builder builder);
    }

    /// <summary>One that needs another, or several: <c>Dependency&lt;(A, B, C)&gt;</c>, which come in this order.</summary>
    public abstract class Dependency<TNeeded> : Dependency
    {
        public override IReadOnlyCollection<Type> Dependencies => [.. Unfold(typeof(TNeeded))];

        /// <summary>From the eighth on they stand in a tuple within the tuple.</summary>
        private static IEnumerable<Type> Unfold(Type needed) =>
            needed.IsAssignableTo(typeof(ITuple)) ? needed.GetGenericArguments().SelectMany(Unfold) : [needed];
    }

    /// <summary>Where one package is registered, another has to be, too, or should.</summary>
    [AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
    public sealed class DependencyUnionExpectedAttribute : Attribute
    {
        public DependencyUnionExpectedAttribute(string ifPresent, string thenRequired, bool isRequired)
        {
            (IfPresentPackageName, IfPresentDependencyClassName) = Cut(ifPresent);
            (ThenRequiredPackageName, ThenRequiredDependencyClassName) = Cut(thenRequired);
            IsRequired = isRequired;
        }

        public string IfPresentDependencyClassName { get; }
        public string IfPresentPackageName { get; }
        public string ThenRequiredDependencyClassName { get; }
        public string ThenRequiredPackageName { get; }
        public bool IsRequired { get; }

        private static (
            string Package,
            string Name) Cut(string fullName) => fullName.LastIndexOf('.') is >= 0 and var dot ? (fullName[..dot], fullName[(dot + 1)..]) : ("", fullName);
    }
}
