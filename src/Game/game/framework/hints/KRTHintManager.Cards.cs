/*
 * Supplies the hint cards and tweens from which a subclass builds its hints. FetchHintCard takes a
 * copy from the pool or creates one, lays it over the real card and lists it as active. The fade,
 * pulse and move helpers then animate it, starting their tweens through StartHintTweener, which
 * records them in hintTweeners. CleanupHintsObjects ends a hint: it removes those tweens first,
 * then puts the active cards back in the pool. Active cards and hintCardCounterparts are matched
 * by index, so entries must be added in the same order.
 */
using KRT.Animations;

namespace KRT.Common;

// Hint cards: pooled copies drawn over the real cards, which never move for a hint.
public abstract partial class KRTHintManager
{
    /// <summary>
    /// A smaller Z is nearer the viewer, so each card of a moving group lies 0.1 in front of the
    /// one before: 5, 4.9, 4.8. The positive glow depth puts the glow behind its card.
    /// </summary>
    private const float HINT_CARD_Z = 5, HINT_CARDS_Z_ORDER_OFFSET = 0.1f, GLOW_DEPTH = 0.05f;

    private const KRTTweenerBase.TweenEasing Easing = KRTTweenerBase.TweenEasing.IOSEaseInOut;

    /// <summary>
    /// White with zero alpha, so a fade to or from white changes only the opacity.
    /// </summary>
    private static readonly Color s_hidden = new(1, 1, 1, 0);

    private readonly List<KRTTweenerBase> hintTweeners = [];
    private Material? hintGlowMaterial;

    protected List<KRTHintCard> pooledHintCards { get; } = [];

    protected List<KRTHintCard> activeHintCards { get; } = [];

    /// <summary>For each card of an auto hint: the real card and the transform of its target stack.</summary>
    protected List<(KRTCard Card, Transform? Target)> hintCardCounterparts { get; } = [];

    /// <summary>Updates the active hint cards' sprites after the card atlas has changed.</summary>
    public virtual void UpdateHintCardVisuals(
        KRTCardLoader loader, KRTCardFaceDefinition face, KRTCardBackDefinition back, float widthHeightRatio)
    {
        // Pooled cards can be skipped, because FetchPooledCard copies a real card onto them again
        // before use.
        foreach (KRTHintCard card in activeHintCards)
        {
            loader.SetCardImage(card, KRTCard.Side.Front, face, widthHeightRatio, 1);
            loader.SetCardImage(card, KRTCard.Side.Back, back, widthHeightRatio, 1);
        }
    }

    /// <summary>Moves and scales the hint cards to match the real cards after a layout change.</summary>
    public virtual void UpdateHintCardDimensions()
    {
        // Stops at the shorter list, so hint cards without a counterpart stay as they are.
        for (int i = 0; i < activeHintCards.Count && i < hintCardCounterparts.Count; i++)
        {
            KRTHintCard hint = activeHintCards[i];
            (KRTCard card, Transform? target) = hintCardCounterparts[i];
            Vector3 place = card.GetLocalPositionAfterAnimationCompletes();
            hint.Transform.LocalScale = card.Transform.LocalScale;
            hint.Transform.LocalPosition = place;
            if (target is null)
                continue;
            // A running move still holds the old layout's end points and would pull the card back
            // to them, so both are rewritten.
            foreach (KRTTweenerBase tween in KRTTweenManager.instance.GetTweenersForTarget(hint.Transform))
            {
                if (tween is KRTPositionTweener move)
                    (move.from, move.to) = (place with { Z = HINT_CARD_Z }, target.LocalPosition with { Z = HINT_CARD_Z });
            }
        }
    }

    /// <summary>Returns a hint card that copies the card and is positioned on it.</summary>
    protected virtual KRTHintCard FetchHintCard(KRTCard card)
    {
        KRTHintCard hint = pooledHintCards.Count > 0 ? FetchPooledCard(card) : CreateNewHintCard(card);
        PrepareHintCard(hint, card);
        activeHintCards.Add(hint);
        return hint;
    }

    protected virtual KRTHintCard FetchPooledCard(KRTCard card)
    {
        KRTHintCard hint = pooledHintCards[^1];
        pooledHintCards.RemoveAt(pooledHintCards.Count - 1);
        KRTCard.CopyCard(card, hint, makeMaterialCopies: false);
        return hint;
    }

    /// <summary>
    /// The first call copies the material and later cards share that copy; while the source is
    /// null, the field stays null and the next call tries again.
    /// </summary>
    protected virtual KRTHintCard CreateNewHintCard(KRTCard card) =>
        KRTHintCard.CreateHintCardFromSource(card, hintGlowMaterial ??= gameLogic.hintGlowMaterial?.Copy());

    protected virtual void PrepareHintCard(KRTHintCard hint, KRTCard card)
    {
        hint.SetVisibility(visible: true, alsoSetShadowVisibility: false);
        hint.Object.Name = $"Hint_{card.Object.Name}";
        // For a card in motion this is where it will land, not where it is now.
        hint.Transform.LocalPosition = card.GetLocalPositionAfterAnimationCompletes();
        hint.ResetScaleToNormal();
        hint.Object.Active = true;
        Vector2 scale = GetHintGlowScale(), size = GetCardRect().Size;
        hint.FlipToSide(card.sideShown, animate: false);
        Transform glow = hint.hintGlow.Transform;
        glow.LocalPosition = new Vector3(0, 0, GLOW_DEPTH);
        // The quad is 1 by 1, so this scale is its size. The width follows from the height through
        // the card's proportions: scale (1, 1.5) and size 2 by 3 give 1 * 1.5 * 2 / 3 = 1 wide and
        // 1.5 high.
        glow.LocalScale = new Vector3(scale.X * scale.Y * size.X / size.Y, scale.Y, 1);
        glow.Rotation = Quaternion.Identity;
    }

    /// <summary>
    /// Leaves activeHintCards alone, since CleanupHintsObjects loops over that list while calling
    /// this and clears it afterwards.
    /// </summary>
    protected virtual void ReturnHintCard(KRTHintCard hint)
    {
        hint.Object.Active = false;
        pooledHintCards.Add(hint);
    }

    /// <summary>Removes all hint tweens and returns the hint cards to the pool.</summary>
    protected virtual void CleanupHintsObjects()
    {
        // Iterate over a copy: a tween removes itself from the list when the tween manager cleans it up.
        foreach (KRTTweenerBase tween in hintTweeners.ToArray())
            tween.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        // The tweens have to go before the cards do; one left running would keep moving or fading
        // a card that the pool has handed out again.
        hintTweeners.Clear();
        foreach (KRTHintCard hint in activeHintCards)
            ReturnHintCard(hint);
        activeHintCards.Clear();
        hintCardCounterparts.Clear();
    }

    protected void FadeCardIn(float duration, IEnumerable<KRTHintCard> cards)
    {
        foreach (KRTHintCard card in cards)
        {
            // A reused card may still be transparent from FadeCardOut. The card itself shows at
            // once; only its glow fades in.
            card.SetVertexColor(Color.White);
            FadeCardGlowIn(duration, card);
        }
    }

    protected void FadeCardGlowIn(float duration, KRTHintCard card)
    {
        card.hintGlow.glowRenderer.Enabled = true;
        StartHintTweener(KRTVertexColorTweener.GetPooledTween(s_hidden, Color.White, card.hintGlow.glowMesh, duration, 0, Easing));
    }

    protected void FadeCardOut(float duration, float delay, IEnumerable<KRTHintCard> cards)
    {
        foreach (KRTHintCard card in cards)
        {
            StartHintTweener(
                KRTVertexColorTweener.GetPooledTween(Color.White, s_hidden, card.cardComponents!.mesh, duration, delay, Easing));
            StartHintTweener(KRTVertexColorTweener.GetPooledTween(Color.White, s_hidden, card.hintGlow.glowMesh, duration, delay, Easing));
        }
    }

    /// <summary>Pulses the cards' glow without blocking the frame rate limiter.</summary>
    protected virtual void FadeCardGlowInAndOut(
        float pingPongDuration, float delay, IReadOnlyList<KRTHintCard> cards, float runtimeLimit = float.MaxValue)
    {
        foreach (KRTHintCard card in cards)
        {
            card.hintGlow.glowRenderer.Enabled = true;
            // Hides the glow right away, so it doesn't show its last color during the delay.
            KRTUtil.SetVertexColor(card.hintGlow.glowMesh, s_hidden);
            StartPulse(card.hintGlow.glowMesh, Color.White, pingPongDuration, delay, runtimeLimit);
        }
    }

    protected void StartPulse(Mesh mesh, Color color, float pingPongDuration, float delay, float runtimeLimit)
    {
        KRTVertexColorTweener pulse = KRTVertexColorTweener.GetPooledTween(
            s_hidden, color, mesh, pingPongDuration, delay, Easing, null, KRTTweenerBase.PlayStyle.PingPong);
        pulse.runtimeLimit = runtimeLimit;
        pulse.blockFrameRateLimiter = false;
        StartHintTweener(pulse);
    }

    protected void MoveCardsToDestinations(
        float duration, float delay, IReadOnlyList<KRTHintCard> cards, IReadOnlyList<Vector3> destinations)
    {
        // There must be a destination for each card, or the indexer throws.
        for (int i = 0; i < cards.Count; i++)
            MoveCardToDestination(duration, delay, cards[i], destinations[i], HINT_CARDS_Z_ORDER_OFFSET * i);
    }

    protected void MoveCardToDestination(float duration, float delay, KRTHintCard card, Vector3 destination, float zOffset)
    {
        float z = HINT_CARD_Z - zOffset;
        StartHintTweener(KRTPositionTweener.GetPooledTween(
            card.Transform.LocalPosition with { Z = z }, destination with { Z = z }, card.Transform, argTweenInWorldSpace: false,
            duration, delay, Easing));
    }

    protected void StartHintTweener(KRTTweenerBase tween)
    {
        // Listed and subscribed before Start, so that a tween that is cleaned up at once still
        // leaves the list.
        hintTweeners.Add(tween);
        tween.onTweenCleanup += HandleHintTweenerCleanup;
        tween.Start();
    }

    protected void StartHintTweeners(params ReadOnlySpan<KRTTweenerBase> tweens)
    {
        foreach (KRTTweenerBase tween in tweens)
            StartHintTweener(tween);
    }

    /// <summary>Completes all hint tweens at once and runs their callbacks.</summary>
    protected void FinishHintTweeners()
    {
        // Callbacks may start new tweens; these are not in the copy and keep running. The list
        // isn't cleared here, as each removed tween is taken out by HandleHintTweenerCleanup.
        foreach (KRTTweenerBase tween in hintTweeners.ToArray())
            tween.Remove(argTweenValueToEnd: true, argCallOnComplete: true);
    }

    private void HandleHintTweenerCleanup(KRTTweenerBase tween) => hintTweeners.Remove(tween);
}
