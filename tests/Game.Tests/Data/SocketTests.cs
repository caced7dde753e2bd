using Stage.Tests;
using Xunit;
using static ProtoSocket.ESocketState;

public class SocketTests : StageTest
{
    private readonly List<string> _changes = [];

    public SocketTests()
    {
        ProtoSocket.ProtoSocketStateChanged += (socket, state, old) => _changes.Add($"{socket.id}: {old} to {state}");
        ProtoSocket.ProtoSocketAutoCompleted += (socket, old) => _changes.Add($"{socket.id} done from {old}");
    }

    [Fact]
    public void ASocketWaitsForItsGroup()
    {
        var (member, dependent) = Group();
        Assert.False(dependent.CheckActive(false));
        Assert.Equal(ActiveGroupDependent, dependent.SocketState);
        Assert.True(dependent.CheckActive(true));
        member.SocketItem = new ProtoSocketItem();
        _changes.Clear();
        Assert.True(dependent.CheckActive(false));
        Assert.Equal(["m: Purchased to Active", "d: ActiveGroupDependent to Active"], _changes);
    }

    [Fact]
    public void SocketsThatWaitForEachOtherBecomeActiveTogether()
    {
        var (member, dependent) = Group();
        member.DependentSocketGroupMemberList = [dependent];
        Assert.False(dependent.CheckActive(false));
        member.SocketItem = new ProtoSocketItem();
        Assert.True(dependent.CheckActive(false));
        member.AutoComplete(false);
        Assert.Equal((Active, Active), (member.SocketState, dependent.SocketState));
    }

    [Fact]
    public void AStateOnlyRises()
    {
        var socket = new ProtoSocket { id = "s", skipPurchase = true, SocketItem = new() };
        Assert.False(socket.InState(Active, false));
        socket.SetState(Unlocked, false);
        Assert.True(socket.InState(Active, false));
        socket.Purchased = true;
        socket.AutoComplete(false);
        Assert.Equal(["s: Init to Unlocked", "s: Unlocked to Active"], _changes);
        socket.SetState(Unlocked, true);
        Assert.Equal(Unlocked, socket.SocketState);
    }

    [Fact]
    public void AParentIsDoneWithItsFirstActiveChild()
    {
        var parent = new ProtoSocket { id = "p" };
        var child = new ProtoSocket { id = "c", skipPurchase = true, suppressMarket = true, ProtoSocketParent = parent };
        parent.ProtoSocketChildren = [new ProtoSocket { id = "other" }, child];
        Assert.False(parent.CheckAutoComplete());
        child.SetState(Unlocked, false);
        Assert.True(parent.CheckAutoComplete());
        Assert.Equal(["c: Init to Unlocked", "c: Unlocked to Active", "p done from Init", "p: Init to ActiveFtueComplete"], _changes);
    }

    [Theory]
    [InlineData(250, 1, false, true, 250)]
    [InlineData(0, 1, false, false, 0)]
    [InlineData(0, 1, true, true, 0)]
    [InlineData(0, 1, false, true, 10)]
    [InlineData(0, 2, false, true, 20)]
    [InlineData(0, 5, false, true, 0)] // somebody has mistyped it: nobody is paid for taking it
    public void ADecorationIsPricedByItsSocket(int own, int stars, bool isFirst, bool isOn, int price)
    {
        TestData.Fill(TestData.Setting("deco_purchase_on_off", isOn ? "ON" : "OFF"), TestData.Setting("deco_purchase_1_star_price", "10"),
            TestData.Setting("deco_purchase_2_star_price", "20"), TestData.Setting("deco_purchase_3_star_price", "-30"));
        Assert.Equal(price, new ProtoSocketItem { costAmount = own }.GetPurchaseCost(new ProtoSocket { costAmount = stars }, isFirst));
    }

    [Theory]
    [InlineData(ESocketItemDependencyType.Enable, null, null, true)] // nothing stands there yet
    [InlineData(ESocketItemDependencyType.Enable, "s", "lamp", false)] // but the player looks at it with the lamp
    [InlineData(ESocketItemDependencyType.Enable, "s", "chair", true)]
    [InlineData(ESocketItemDependencyType.Disable, "s", "lamp", true)]
    [InlineData(ESocketItemDependencyType.Link, "s", "lamp", false)]
    public void AnItemCanDependOnAnother(ESocketItemDependencyType type, string? socket, string? item, bool isDisabled)
    {
        TestData.Fill(new ProtoSocket { id = "s" });
        var dependent = new ProtoSocketItem { dependencies = [new() { dependencySocketId = "s", dependencySocketItemId = "lamp", dependencyType = type }] };
        Assert.Equal(isDisabled, dependent.IsDependencyDisabled(socket, item));
    }

    private static (ProtoSocket Member, ProtoSocket Dependent) Group()
    {
        var member = new ProtoSocket { id = "m" };
        var dependent = new ProtoSocket { id = "d", SocketItem = new(), DependentSocketGroupMemberList = [member] };
        member.MemberSocketGroupDependentList = [dependent];
        member.SetState(Purchased, false);
        dependent.SetState(Purchased, false);
        return (member, dependent);
    }
}
