/*
 * OnShow sorts a request by its kind: kinds up to eFlyType_AddBuff need a character and go to
 * FlyCharacterHeadString, higher ones to FlyString. Both take a copy of a sample from the view,
 * write the text and start the actions stored on that copy. The callbacks given to these actions
 * destroy the copy at the end, and for digits and buffs they also dispatch CharacterHeadFlyEnd.
 * Hiding the panel clears whatever still flies.
 */
namespace Game;

/// <summary>Shows a text at each show of its panel: over a character's head, or where the sample of its kind stands.</summary>
public class FlyMediator : UITemplateMediator<FlyView>
{
    /// <summary>
    /// These five are indexes into the view's mFonts and must keep to its order.
    /// </summary>
    private const int NormalFont = 0;
    private const int HealFont = 1;
    private const int TellingFont = 3;
    private const int MissFont = 4;
    private const int BuffFont = 5;

    /// <summary>
    /// Words to Thump are indexes into mActionObjs of the copied sample; a part that a sample lacks
    /// is skipped.
    /// </summary>
    private const int Words = 0;
    private const int Strong = 1;
    private const int Weak = 2;
    private const int Thump = 3;
    private const float DigitWidth = 27;
    private const float ThumpDistance = 80;

    public override void OnShow(object?[]? args)
    {
        if (args is not [uint kind, var texts, ..])
            return;
        base.OnShow(args);
        // A kind of 4 or less that comes without a character, as through FlyStringCommand, shows
        // nothing.
        if (kind > EFlyType.eFlyType_AddBuff)
            FlyString(kind, texts as string[] ?? []);
        else if (texts is string[] and [var text, ..] && args is [_, _, Character character, List<Vector3> positions, float factor, ..])
        {
            FlyCharacterHeadString(kind, text, character, positions, factor,
                args.ElementAtOrDefault(5) as Vector3? ?? Vector3.One, args.ElementAtOrDefault(6) is true);
        }
    }

    public override void OnHide()
    {
        base.OnHide();
        View.Alive()?.Clear();
    }

    /// <summary>
    /// A text that is no int, such as a number above 2147483647, stays whole and jumps as one
    /// piece.
    /// </summary>
    public static List<string> GetNumStrs(string text) =>
        int.TryParse(text, out var number) ? Tools.NumToMutiBit(number).ConvertAll(static digit => digit.ToString()) : [text];

    public void FlyString(uint kind, string[] texts)
    {
        if (View?.GetStringFlyObj(kind, string.Join(' ', texts)) is not { } label)
            return;
        label.GetComponent<FlyDoAction>()?.DoAction(1, Vector3.One, label.Owner.Destroy);
    }

    public void FlyCharacterHeadString(
        uint kind, string text, Character character, List<Vector3> positions, float factor, Vector3 scale, bool isThump)
    {
        if (View?.GetCharacterFlyObj(kind, text, character) is not { } holder)
            return;
        holder.LocalScale = scale;
        if (holder.GetComponent<FlyDoActionManage>() is not { } parts)
            return;
        switch (kind)
        {
            case EFlyType.eFlyType_Normal or EFlyType.eFlyType_Crit:
                JumpDigits(kind, text, character, factor, isThump, parts);
                break;
            case EFlyType.eFlyType_AddBuff:
                FlyBuff(text, character, positions, parts);
                break;
            default:
                // Misses and healing have a single part, so its end takes the whole holder along
                // without counting, and no end is signalled.
                if (parts.mActionObjs.ElementAtOrDefault(Words) is { } words)
                {
                    Write(words, text, kind == EFlyType.eFlyType_AddHP ? HealFont : MissFont);
                    words.DoAction(1, Vector3.One, holder.DestroyNow);
                }
                break;
        }
    }

    private void JumpDigits(uint kind, string text, Character character, float factor, bool isThump, FlyDoActionManage parts)
    {
        if (parts.mActionMutiObjs is not [var jumper, ..])
            return;
        var digits = GetNumStrs(text);
        // Each part that plays is counted before it starts and taken off at its end; the holder
        // goes when none is left. A heavy normal blow with factor 2 counts three: digits, strong
        // mark and thump.
        parts.FlyCount++;
        jumper.DoActionJump(digits, FontOf(kind == EFlyType.eFlyType_Crit ? TellingFont : NormalFont), () =>
        {
            // The signal hands out the object, so it must come before the object is destroyed;
            // listeners can't keep it.
            TellEnd(kind, character, jumper.Owner);
            jumper.Owner.DestroyNow();
            parts.DestroyObj();
        });
        // A critical hit shows its digits alone; the other parts are neither counted nor switched
        // here.
        if (kind == EFlyType.eFlyType_Crit)
            return;
        // The factor is compared exactly, which works because 4, 2, 0.5 and 0.25 have exact
        // floats; a factor of 1 shows neither mark.
        PlayPart(parts, Strong, factor is 2 or 4);
        PlayPart(parts, Weak, factor is 0.5f or 0.25f);
        // Placed behind the digits before its action begins, because the action takes its starting
        // place from there: three digits give 3 * 27 + 80 = 161.
        if (parts.mActionObjs.ElementAtOrDefault(Thump) is { } thump && isThump)
            thump.Owner.LocalPosition = new Vector3(digits.Count * DigitWidth + ThumpDistance, jumper.Owner.LocalPosition.y, 0);
        PlayPart(parts, Thump, isThump);
    }

    private static void PlayPart(FlyDoActionManage parts, int index, bool plays)
    {
        if (parts.mActionObjs.ElementAtOrDefault(index) is not { } part)
            return;
        // A part that doesn't play must not be seen; one that does is made active by its own
        // action, after its delay.
        part.Owner.SetActive(false);
        if (!plays)
            return;
        parts.FlyCount++;
        part.DoAction(1, Vector3.One, () =>
        {
            part.Owner.DestroyNow();
            parts.DestroyObj();
        });
    }

    /// <summary>The buff's name rises and then flies to where the buff's icon will be.</summary>
    private void FlyBuff(string text, Character character, List<Vector3> positions, FlyDoActionManage parts)
    {
        if (!uint.TryParse(text, out var id) || parts.mActionObjs.ElementAtOrDefault(Words) is not { } words)
            return;
        var holder = parts.Owner;
        var widget = holder.GetComponent<BuffObjWidget>();
        widget?.SetWidget(id, false);
        Write(words, widget?.name ?? "", BuffFont);
        words.DoAction(1, Vector3.One, () =>
        {
            // The holder stops following the head first, or the character's movement would disturb
            // the flight to a fixed place.
            holder.GetComponent<UIFightFollowTarget>()?.Enabled = false;
            // The list is empty when the request named no target; the name then ends where it has
            // risen to.
            if (positions is [var place, ..])
                Tweens.Move(words.Owner, place, 0.3f).SetEase(Ease.Linear).OnComplete(Land);
            else
                Land();
        });

        void Land()
        {
            holder.SetActive(false);
            TellEnd(EFlyType.eFlyType_AddBuff, character, holder);
            holder.DestroyNow();
        }
    }

    private void Write(FlyDoAction part, string text, int font)
    {
        if (part.GetComponent<Label>() is not { } label)
            return;
        // Without a font at that index the label keeps the one of its sample.
        if (FontOf(font) is { } letters)
            label.BitmapFont = letters;
        label.Text = text;
    }

    private BitmapFont? FontOf(int index) => View?.mFonts.ElementAtOrDefault(index).Alive();

    private static void TellEnd(uint kind, Character character, SceneObject flown) =>
        GameInstance.signals.fly.CharacterHeadFlyEnd.Dispatch(kind, [character, flown]);
}
