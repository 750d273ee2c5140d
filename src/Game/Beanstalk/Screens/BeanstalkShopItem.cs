using Qel.Account;
using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>An item of the bean shop: what it gives and its price, or that it is sold.</summary>
sealed class BeanstalkShopItem : Element
{
    const float PictureSize = 160;

    /// <param name="isNew">The player can pay for it for the first time.</param>
    public BeanstalkShopItem(BeanstalkShopItemData item, BeanstalkShopItemConfigData row, Element goods, UserData userData, bool isNew, Action pressed)
    {
        string bean = row.BeanstalkFruitType == BeanstalkFruitType.Normal ? "bean" : "bean_bright";
        var price = new PriceButton(bean, row.Price, () => userData.BeansOf(row.BeanstalkFruitType), pressed, refused: pressed).WithId(IdOf(item));
        price.Tag.PutOnPaper(); // a green bean is lost on a green button
        var sold = Row(6, Icon("check", 54), Heading("Sold").CenteredVertically()).High(90).Centered();
        goods.Opacity = item.HasPurchase ? 0.45f : 1;
        Fill(this, Column(12, goods, item.HasPurchase ? sold : price).On(item.HasPurchase ? Theme.Inset : Theme.Row, 20, 20));
        if (isNew && !item.HasPurchase) Children.Add(new Badge(() => 1, hasNumber: false));
    }

    public static string IdOf(BeanstalkShopItemData item) => $"BeanItem{item.ItemId}";

    public static Element PictureOf(RewardData reward, SpriteUtil sprites, AvatarConfig avatars) => reward.RewardType == QuestRewardType.Avatar
        ? new AvatarDisplay(avatars, PictureSize).SetAvatar(reward.Amount).Centered()
        : new RewardCell(sprites.GetReward(reward), PictureSize);
}
