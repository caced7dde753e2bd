using ContentBuilder;
using ContentBuilder.Packs;
using Stage;
using Xunit;

namespace Tests;

public class PackCheckTests
{
    [Fact]
    public void WhoeverPublishesHearsWhatIsMissingOrDamaged()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            Assert.Contains("manifest", Assert.Throws<ContentException>(() => PackCheck.Check(folder)).Message);
            foreach (var file in Directory.GetFiles(ContentFolder.At("packs"))) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            Assert.StartsWith("Release 1 is whole", PackCheck.Check(folder));

            string[] packs = [.. Directory.GetFiles(folder, "levels_*").Order()];
            File.Delete(packs[0]);
            var bytes = File.ReadAllBytes(packs[1]);
            bytes[^1] ^= 1;
            File.WriteAllBytes(packs[1], bytes);
            var answer = Assert.Throws<ContentException>(() => PackCheck.Check(folder)).Message.Split('\n');
            Assert.Equal([true, true], [answer[0].StartsWith(packs[0]), answer[1].StartsWith(packs[1])]);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
