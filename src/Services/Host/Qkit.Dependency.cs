namespace Orvane.Qkit;

public sealed partial class Qkit
{
    /// <summary>Describes a package: which others it needs, and how its services are made.</summary>
    public abstract class Dependency
    {
        public virtual IReadOnlyCollection<Type> Dependencies => [];

        public abstract void Init(Builder builder);
    }

    /// <inheritdoc/>
    public abstract class Dependency<T1> : Dependency
    {
        public override IReadOnlyCollection<Type> Dependencies => [typeof(T1)];
    }

    /// <inheritdoc/>
    public abstract class Dependency<T1, T2> : Dependency
    {
        public override IReadOnlyCollection<Type> Dependencies => [typeof(T1), typeof(T2)];
    }

    /// <inheritdoc/>
    public abstract class Dependency<T1, T2, T3> : Dependency
    {
        public override IReadOnlyCollection<Type> Dependencies => [typeof(T1), typeof(T2), typeof(T3)];
    }

    /// <inheritdoc/>
    public abstract class Dependency<T1, T2, T3, T4> : Dependency
    {
        public override IReadOnlyCollection<Type> Dependencies => [typeof(T1), typeof(T2), typeof(T3), typeof(T4)];
    }

    /// <inheritdoc/>
    public abstract class Dependency<T1, T2, T3, T4, T5> : Dependency
    {
        public override IReadOnlyCollection<Type> Dependencies => [typeof(T1), typeof(T2), typeof(T3), typeof(T4), typeof(T5)];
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
