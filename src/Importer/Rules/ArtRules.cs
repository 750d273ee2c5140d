using Art.Pictures;
using Art.Stages;
using Art.Village;
using Importer.Reading;
using Qel.Account;
using Qel.Features;
using Qel.Gacha;
using Qel.Shop;

namespace Importer.Rules;

/// <summary>Pictures and models that the tables name. Those of features that nobody has built yet are only listed.</summary>
sealed class ArtRules(SheetTables tables) : RuleSet(tables)
{
    public void Check()
    {
        var rewards = Read<UserDataConfig>();
        ExpectEach(Each(rewards.RewardIconDictionary).Select(row => (row.Key, row.At)), Enum.GetValues<QuestRewardType>(), "screens show all rewards");
        CheckIcons(rewards.RewardIconDictionary, "row.Main");
        CheckIcons(rewards.CaravanRewardIconDictionary, "row.Event");
        CheckIcons(rewards.FiestaRewardIconDictionary, "row.Fiesta");
        CheckIcons(rewards.MinerRewardIconDictionary, "row.Miner");
        foreach (var (_, art) in Read<WorldConfig>().LoadingScreenArt)
        {
            bool isModelled = Things.All.ContainsKey(art.Icon) || Sites.All.ContainsKey(art.Icon);
            SettingsOf(art).Expect(art.Icon, art.Icon == "" || isModelled, "a thing or a stage that has been modelled");
        }
        foreach (var world in Tables.Worlds)
        {
            foreach (var (row, at) in Each(Read<QuestConfig>(world.SceneName).QuestConfigDatas))
                at.Expect(row.Icon, IsPicture(row.Icon), "a picture, or nothing for the usual one");
            foreach (var (stage, _, at) in Each(Read<StageSitesConfig>(world.SceneName).Sites))
                at.Expect(stage, Sites.All.ContainsKey($"{stage}"), "a stage that has been modelled, since it has a place on the map");
            foreach (var (thing, _, at) in Each(Read<SceneryConfig>(world.SceneName).Things))
                at.Expect(thing, Things.All.ContainsKey(thing), $"one of the things that have been modelled: {string.Join(", ", Things.All.Keys)}");
        }
    }

    static bool IsPicture(string name) => name == "" || Icons.Find(name) != null;

    void CheckIcons(Table<QuestRewardType, string> icons, string column)
    {
        foreach (var (_, icon, at) in Each(icons)) at.Expect(icon, icon != "" && IsPicture(icon), "a picture", column);
    }

    /// <summary>What the sheets name and nobody has drawn, a line for each kind of thing.</summary>
    public IEnumerable<string> StillToBeMade() => MissingByKind().OfType<string>();

    IEnumerable<string?> MissingByKind()
    {
        var stages = Tables.Worlds.SelectMany(world => Read<ProductionStageConfig>(world.SceneName).Dict.Keys);
        yield return Missing("Stages", stages.Select(stage => $"{stage}"), Sites.All.ContainsKey);
        yield return Missing("Elders", Read<ElderConfig>().Collection.SelectMany(elder => new[] { elder.Icon, elder.LockedIcon }));
        yield return Missing("Chests", Read<GachaConfig>().Collection.Select(chest => chest.SetIcon));
        yield return Missing("Gods", Read<PantheonConfig>().Collection.Values.Select(god => god.Sprite));
        yield return Missing("Avatars", Read<AvatarConfig>().Collection.SelectMany(avatar => new[] { avatar.AvatarIcon, avatar.AvatarFrame }));
        var vaults = Read<GoldVaultConfig>().Collection.Select(vault => vault.Icons).Concat(Read<FiestaVaultConfig>().Collection.Select(vault => vault.Icons!));
        yield return Missing("Vaults", vaults.SelectMany(icons => new[] { icons.VaultIcon, icons.VaultButtonIconEmpty, icons.VaultButtonIconFull }));
        yield return Missing("Warriors", Read<ArmyUnitConfig>(Tables.Worlds[0].SceneName).ArmyUnitConfigDatas.Select(unit => unit.Icon));
    }

    static string? Missing(string title, IEnumerable<string> names, Func<string, bool>? isThere = null) =>
        string.Join(", ", names.Distinct().Where(name => !(isThere ?? IsPicture)(name))) is not "" and var list ? $"{title}: {list}" : null;
}
