/*
 * Checks how facts about the machine are asked for, cached and described, and how two exceptions
 * of the services word their message. A source that fails or gives senseless values stands behind
 * the cache, and its counter shows how often it was really asked. The description is made from the
 * real machine, so only its form and what it must leave out are checked.
 */
using System.Globalization;
using Orvane.Core.Platform;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

public sealed class DeviceInfoTests : StageTest
{
    /// <summary>What stays as it is is asked for once, as soon as it is known. Nobody ever hears of a failure.</summary>
    [Fact]
    public void WhatIsKnownIsNotAskedAgain()
    {
        var source = new Source();
        var machine = new DeviceInfoCacheDecorator(source);
        // The source throws for the client, has an empty identifier and reports -5 for both kinds
        // of memory. Current memory is raised to 0, while remaining memory is passed on as it is.
        Assert.Equal(
            (ClientId.Unknown, "Unknown", 0, -5), (machine.GetClientId(), machine.DeviceUniqueIdentifier, machine.CurrentMemoryMB, machine.RemainingMemoryMB));
        Assert.Equal("Unknown", machine.CPUProcessorName);
        source.Client = () => ClientId.PC;
        Assert.Equal((ClientId.PC, ClientId.PC), (machine.GetClientId(), machine.GetClientId()));
        // One failed question and one that succeeded. The second call in the line above was
        // answered from the cache.
        Assert.Equal(2, source.Asked);
    }

    /// <summary>A report goes with a letter that the player writes himself, so it must not name him or his machine.</summary>
    [Fact]
    public void TheMachineIsDescribedWithoutItsName()
    {
        // A folder of its own gives the path that must not appear in the text.
        UserFolder.Path = Directory.CreateTempSubdirectory().FullName;
        try
        {
            var described = DeviceInfo.Describe();
            Assert.Contains(string.Create(CultureInfo.InvariantCulture, $", {Environment.ProcessorCount} x "), described);
            Assert.Contains(" bytes free", described);
            foreach (var secret in (string[])[DeviceInfo.DeviceUniqueIdentifier, UserFolder.Path, Environment.MachineName])
                Assert.DoesNotContain(secret, described);
        }
        finally
        {
            Directory.Delete(UserFolder.Path, true);
        }
    }

    [Fact]
    public void AnExceptionOfTheServicesSaysWhatWasRefused()
    {
        Assert.Equal("Service error: auth - Invalid", new ServiceException("auth", "Invalid").Message);
        // The message puts the code before the text, unlike the arguments.
        Assert.Equal("Failed to connect to server: NoDns, error code: 7, message: gone", new ConnectException(WebError.NoDns, "gone", 7).Message);
    }

    private sealed class Source : DeviceInfoBase
    {
        public Func<ClientId> Client = static () => throw new IOException();

        /// <summary>
        /// Counted before the client is asked for, so a question that throws counts as well.
        /// </summary>
        public int Asked { get; private set; }

        public override string DeviceUniqueIdentifier => "";
        public override double DeviceMemoryMB => -1;
        public override double CurrentMemoryMB => -5;
        public override double RemainingMemoryMB => -5;
        public override string CPUProcessorName => throw new UnauthorizedAccessException();

        public override ClientId GetClientId()
        {
            Asked++;
            return Client();
        }
    }
}
