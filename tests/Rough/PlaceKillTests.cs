namespace Tests.Rough;

/// <summary>The whole game in a process of its own, killed for real and at any moment.</summary>
public sealed class PlaceKillTests
{
    const string DeedsKey = "deeds of the child";

    /// <summary>Each start takes seconds, so the others are only visited on demand.</summary>
    public static TheoryData<string> Names => Effort.IsLong ? Place.Names : ["mine", "battle"];

    [Theory]
    [MemberData(nameof(Names))]
    public void ThePlayerComesBackToWholeFiles(string name)
    {
        var (place, faults, chance) = (Place.Called(name), new Faults(), new Random(Effort.Seed));
        string folder;
        using (var first = Visit.To(place)) folder = first.Folder;
        int stored = 0;
        for (int round = 1; round <= Effort.Rounds(usually: 1, onDemand: 2); round++)
        {
            var (lines, _) = DoomedProcess.RunAndKill(chance.Next(1500), "child", folder, name, $"{round}");
            Assert.All(lines, line => Assert.True(int.TryParse(line, out int _), line));
            using var back = new Visit(TestFolder.Copy(folder), HourOf(round), hasTutorials: place.HasTutorials);
            Assert.InRange(back.Game.Preferences.Get(DeedsKey, 0), stored, int.MaxValue);
            stored = back.Game.Preferences.Get(DeedsKey, 0);
            faults.Try(() => back.ReturnTo(place), () => $"round {round}");
            faults.TakeFrom(back, $"round {round}");
        }
        faults.AssertNone();
    }

    static DateTime HourOf(int round) => Visit.Today.AddHours(round);

    /// <summary>Tells the number of each deed, and all that is logged.</summary>
    internal static void PlayForever(string folder, string name, int round)
    {
        var (place, child) = (Place.Called(name), new Child(round));
        using var visit = new Visit(folder, HourOf(round - 1).AddMinutes(30), round, place.HasTutorials);
        visit.Game.Log.Write = Console.WriteLine;
        visit.ReturnTo(place);
        for (int deeds = visit.Game.Preferences.Get(DeedsKey, 0); ; child.Pause())
        {
            Console.WriteLine(deeds);
            child.Act(visit.Game);
            visit.Game.Preferences.Set(DeedsKey, ++deeds);
        }
    }
}
