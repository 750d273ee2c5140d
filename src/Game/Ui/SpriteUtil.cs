using Qel.Data;

namespace Qel.Ui;

/// <summary>By which name the pictures of currencies go where the player is. Events have gold and elixir of their own.</summary>
sealed class SpriteUtil(UserData userData, UserDataConfig config)
{
    public string GetSprite(CurrencyType currency)
    {
        var icons = userData.IsInFiestaEvent ? config.FiestaRewardIconDictionary : userData.IsInMapEvent ? config.CaravanRewardIconDictionary : config.RewardIconDictionary;
        string name = $"{currency}";
        return Enum.TryParse(name, out QuestRewardType reward) ? icons.GetValueOrDefault(reward, name) : name;
    }
}
