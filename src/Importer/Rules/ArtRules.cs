using Art.Figures;
using Art.Pictures;
using Art.Products;
using Art.Stages;
using Art.Village;
using Importer.Reading;
using Qel.Account;
using Qel.Features;
using Qel.Gacha;
using Qel.Orders;
using Qel.Shop;

namespace Importer.Rules;

/// <summary>Pictures and models that the tables name.</summary>
sealed class ArtRules(SheetTables tables) : RuleSet(tables)
{
    const string OfProducts = "a product with a model in Wares.All";

    public void Check()
    {
        var rewards = Read<UserDataConfig>();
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
            CheckProducts(world.SceneName);
            foreach (var (_, skin, at) in Each(Read<CustomerModelConfig>(world.SceneName).Dict)) ExpectSkin(at, skin, Customer.Skins.Keys);
            foreach (var (_, skin, at) in Each(Read<ThiefConfig>(world.SceneName).SkinMapping)) ExpectSkin(at, skin, Burglars.Skins);
            foreach (var (row, at) in Each(Read<QuestConfig>(world.SceneName).QuestConfigDatas))
                at.Expect(row.Icon, IsPicture(row.Icon), "a picture, or nothing for the usual one");
            foreach (var (stage, _, at) in Each(Read<StageSitesConfig>(world.SceneName).Sites))
                at.Expect(stage, Sites.All.ContainsKey($"{stage}"), "a stage that has been modelled, since it has a place on the map");
            foreach (var (thing, _, at) in Each(Read<SceneryConfig>(world.SceneName).Things))
                at.Expect(thing, Things.All.ContainsKey(thing), $"one of the things that have been modelled: {string.Join(", ", Things.All.Keys)}");
        }
        CheckPictures();
    }

    void CheckProducts(string scene)
    {
        foreach (var (_, machine, _) in Each(Read<MachineStatsConfig>(scene).Dict))
            foreach (var (row, at) in Each(machine.Stats)) at.Expect(row.OutputType, row.OutputType.All(IsModelled), OfProducts);
        foreach (var (_, site, at) in Each(Read<StageSitesConfig>(scene).Sites))
            at.Expect(site.Supply, site.Supply == ResourceType.None || IsModelled(site.Supply), OfProducts);
        foreach (var (row, at) in Each(Read<TradingDockConfig>(scene).RewardValues)) at.Expect(row.ResourceType, IsModelled(row.ResourceType), OfProducts);
        foreach (var (weapon, _, at) in Each(Read<MilitaryHouseConfig>(scene).Codex)) at.Expect(weapon, IsModelled(weapon), OfProducts);
    }

    static void ExpectSkin(Place at, string skin, IEnumerable<string> known) => at.Expect(skin, known.Contains(skin), string.Join(" or ", known));

    static bool IsModelled(ResourceType product) => Wares.All.Any(ware => ware.Name == $"{product}");

    static bool IsPicture(string name) => name == "" || Icons.Find(name) != null;

    void CheckIcons(Table<QuestRewardType, string> icons, string column)
    {
        foreach (var (_, icon, at) in Each(icons)) at.Expect(icon, icon != "" && IsPicture(icon), "a picture", column);
    }

    void CheckPictures()
    {
        foreach (var (elder, at) in Each(Read<ElderConfig>().Collection))
            at.Expect(elder.StageType, IsPicture(elder.Icon), "a stage whose elder has a look in ElderCousins");
        foreach (var (chest, at) in Each(Read<GachaConfig>().Collection)) ExpectPictures(at, chest.SetIcon);
        foreach (var (_, god, at) in Each(Read<PantheonConfig>().Collection)) ExpectPictures(at, god.Sprite);
        foreach (var (avatar, at) in Each(Read<AvatarConfig>().Collection)) ExpectPictures(at, avatar.AvatarIcon);
        foreach (var (vault, at) in Each(Read<GoldVaultConfig>().Collection)) ExpectVault(at, vault.Icons);
        foreach (var (vault, at) in Each(Read<FiestaVaultConfig>().Collection)) ExpectVault(at, vault.Icons!);
        foreach (var (unit, at) in Each(Read<ArmyUnitConfig>(Tables.Worlds[0].SceneName).ArmyUnitConfigDatas)) ExpectPictures(at, unit.Icon);
    }

    static void ExpectVault(Place at, VaultIcons icons) => ExpectPictures(at, icons.VaultIcon, icons.VaultButtonIconEmpty, icons.VaultButtonIconFull);

    /// <summary>Expects pictures that go by the name of their row.</summary>
    static void ExpectPictures(Place row, params string[] names)
    {
        foreach (string name in names) row.Expect(row, IsPicture(name), $"one that has been drawn, but there is no picture {name}");
    }
}
