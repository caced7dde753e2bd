using Orvane.Qkit;
using Xunit;

namespace Tests;

public class QkitTests
{
    private static readonly List<string> _log = [];

    private readonly Qkit.Builder _builder = new(new QkitSettings("7", "1.0"));

    public QkitTests() => _log.Clear();

    [Fact]
    public void WhatIsNeededIsMadeFirstAndEndsLast()
    {
        _builder.SetFactory(static made => new House(made.Get<Roof>()!, made.Get<QkitSettings>()!.AppId));
        _builder.SetFactory(static made =>
        {
            made.OnDispose<Roof>(static () => _log.Add("sweep"));
            return new Roof();
        });
        _builder.AddDecorator<Roof>(static (_, _) => new Roof("red"));
        _builder.AddDecorator<Roof>(static (_, roof) => new Roof(roof!.Colour + " and blue"));
        _builder.OnDispose<House>(static () => _log.Add("lock"));
        _builder.OnDispose<House>(static () => throw new InvalidOperationException());
        _builder.Set<string?>(null);
        var qkit = _builder.Build();
        Assert.Equal("red and blue 7", $"{qkit.Get<House>()!.Roof.Colour} {qkit.Get<House>()!.Number}");
        Assert.Null(qkit.Get<string>());
        Assert.NotSame(qkit.Get<House>(), _builder.Build().Get<House>());
        qkit.Dispose();
        qkit.Dispose();
        Assert.Equal(["lock", "house", "sweep", "roof"], _log);
        Assert.Equal(
            "Attempting to get House which has not been registered with set or set factory",
            Assert.Throws<InvalidOperationException>(() => qkit.Get<House>()).Message);
    }

    [Fact]
    public void NothingCanNeedItself()
    {
        _builder.SetFactory(static made => new House(made.Get<Roof>()!, ""));
        _builder.SetFactory(static made => new Roof(made.Get<House>()!.Number));
        Assert.Equal(
            "Cycle detected when executing factory for House\nRoof -> House -> House",
            Assert.Throws<InvalidOperationException>(() => _builder.Build()).Message);
    }

    [Fact]
    public void DescriptorsBringWhatTheyNeedAndReplaceIt()
    {
        _builder.Register<Painted>();
        _builder.Register<Plain>();
        Assert.Equal(["plain", "painted"], _log);
        Assert.Equal("painted", _builder.Build().Get<Roof>()!.Colour);
        Assert.Equal(
            "The class Plain requires Gutter if Painted is registered. Please either register the package Tests.QkitTests containing Gutter or remove the package Tests containing Painted",
            Assert.Throws<InvalidOperationException>(() => _builder.Build(true)).Message);
    }

    [Fact]
    public void ADescriptorCanNeedManyOthers() => Assert.Equal(
        [typeof(byte), typeof(short), typeof(int), typeof(long), typeof(float), typeof(double), typeof(char), typeof(bool), typeof(string)],
        new Crowd().Dependencies);

    private sealed class Crowd : Qkit.Dependency<(byte, short, int, long, float, double, char, bool, string)>
    {
        public override void Init(Qkit.Builder builder) => throw new InvalidOperationException();
    }

    private sealed class House(Roof roof, string number) : IDisposable
    {
        public Roof Roof { get; } = roof;
        public string Number { get; } = number;

        public void Dispose() => _log.Add("house");
    }

    private sealed class Roof(string colour = "") : IDisposable
    {
        public string Colour { get; } = colour;

        public void Dispose() => _log.Add("roof");
    }

    [Qkit.DependencyUnionExpected("Tests.Painted", "Tests.QkitTests.Gutter", true)]
    private sealed class Plain : Qkit.Dependency
    {
        public override void Init(Qkit.Builder builder)
        {
            _log.Add("plain");
            builder.Set(new Roof());
        }
    }

    private sealed class Painted : Qkit.Dependency<(Plain, Painted)>
    {
        public override void Init(Qkit.Builder builder)
        {
            _log.Add("painted");
            builder.Set(new Roof("painted"));
        }
    }
}
