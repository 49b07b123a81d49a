using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Reviving another player with a scroll, and being offered it.</summary>
public sealed class RevivalDialogs(GameSystems hub) : ItemServicePart(hub)
{
    /// <summary>Message numbers by the server's reason, from 1.</summary>
    private static readonly int[] refusals = [765, 765, 786, 787, 789, 790];

    private bool ReadyToRevive => World is { HeroDead: true } && Hub.GameHud is { ReviveWindowOpen: true };

    public void Bind(ItemSession items)
    {
        items.RevivalOffered += OnOffered;
        items.RevivalRefused += OnRefused;
    }

    public void Offer(ITEMBASE scroll)
    {
        var target = World?.SelectedId ?? 0;
        if (Session?.Find(target) is not { Kind: WorldObjectKind.Player } player)
            Notice(ItemTexts.ChoosePlayer, "กรุณาเลือกผู้เล่น");
        else if (!HeroOccupied)
            AskToUse(GameText.Fmt(ItemTexts.AskRevive, "ชุบชีวิต {0} หรือไม่", player.Name), Send);

        // Revives the player whom the question named, even if the selection has changed since.
        bool Send() => Items.OfferRevival(scroll, target);
    }

    private void OnOffered(uint sender, string name)
    {
        var question = GameText.Fmt(ItemTexts.RevivalOffered, "{0} ต้องการชุบชีวิตคุณ", name);
        if (ReadyToRevive) Hub.Incoming.Ask((this, sender), question, Answer, () => World is { HeroDead: true });
        else Answer(false);

        void Answer(bool accept) => Items.AnswerRevival(sender, accept, ReadyToRevive);
    }

    private void OnRefused(int reason)
    {
        if (reason >= 1 && reason <= refusals.Length) Notice(refusals[reason - 1], "ชุบชีวิตไม่สำเร็จ");
        else Notice("ยังไม่พร้อมรับการชุบชีวิต");
    }
}
