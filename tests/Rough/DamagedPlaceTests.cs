using Qel.Data;

namespace Tests.Rough;

/// <summary>Whichever part of a save is spoilt, the rest no longer fits it. The player gets back to his place all the same, and can play.</summary>
public sealed class DamagedPlaceTests
{
    const string Values = "preferences";
    /// <summary>A tutorial also gives a step up when what it had granted for it is lost.</summary>
    static readonly string[] expectedWords = ["is not as it was written", "cannot be read", "It is put right", "leaves step"];

    static readonly (string Name, Action<string, string, Random> Do)[] harms =
    [
        ("the map's file is lost", (folder, map, chance) => Scratch(folder, chance, map, $"{map}.old")),
        ("texts are cut", (folder, _, chance) => CutTexts(folder, chance)),
        ("the values are lost", (folder, _, chance) => Scratch(folder, chance, Values, $"{Values}.old")),
        ("the map's file is hurt", (folder, map, chance) => Scratch(folder, chance, map)),
        ("texts are cut", (folder, _, chance) => CutTexts(folder, chance)),
        ("any file is hurt", (folder, _, chance) => Scratch(folder, chance, chance.GetItems([.. Directory.GetFiles(folder).Order()], 2))),
    ];

    [Theory]
    [MemberData(nameof(Place.Names), MemberType = typeof(Place))]
    public void ThePlayerCanPlayOn(string name)
    {
        var (place, child, faults) = (Place.Called(name), new Child(Effort.Seed), new Faults());
        using var before = Visit.To(place, Effort.Seed);
        for (int i = 0; i < 40; i++, child.Pause()) child.Act(before.Game);
        string map = UserData.FileOf(before.Game.Scope.Get<WorldConfig>().GetSceneName(place.Map));
        for (int round = 0; round < Effort.Rounds(usually: 3, onDemand: 2 * harms.Length); round++)
        {
            var (harm, spoil) = harms[round % harms.Length];
            string folder = before.FilesNow();
            spoil(folder, map, new(Effort.Seed + round));
            using var visit = new Visit(folder, before.Game.Wall.Utc.AddMinutes(round % 2 * 90), round, place.HasTutorials);
            faults.Try(() =>
            {
                visit.ReturnTo(place);
                for (int i = 0; i < 40; i++, child.Pause()) child.Act(visit.Game);
                visit.Settle();
            }, When);
            foreach (string line in visit.Log.Where(line => !expectedWords.Any(line.Contains))) faults.Add(line, When());

            string When() => $"{harm}, round {round}, after {child.Trail}";
        }
        faults.AssertNone();
    }

    /// <summary>Cuts files off, somewhere in their first half.</summary>
    static void Scratch(string folder, Random chance, params string[] files)
    {
        foreach (string path in files.Select(file => Path.Combine(folder, file)).Where(File.Exists))
        {
            byte[] content = File.ReadAllBytes(path);
            File.WriteAllBytes(path, content[..chance.Next(content.Length / 2)]);
        }
    }

    /// <summary>Every third, under a checksum that is right.</summary>
    static void CutTexts(string folder, Random chance)
    {
        using var game = TestGame.Start(folder: folder);
        foreach (var (key, value) in game.Preferences.GetAll())
            if (value is string text && chance.Next(3) == 0) game.Preferences.Set(key, text[..(text.Length / 2)]);
    }
}
