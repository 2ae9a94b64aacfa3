using System.Collections;

namespace Game;

/// <summary>
/// Texts over a character's head, one each half second so that they don't cover each other. Where they fly and how large they
/// are is what the first of a queue says.
/// </summary>
public class CharacterHeadFlyStringCommand : Command
{
    private const float Pause = 0.5f;

    private readonly Dictionary<Character, List<CharacterHeadFlyData>> _Dictionary = [];

    public readonly record struct CharacterHeadFlyData(uint mEFlyStrType, string mflystring);

    /// <summary>The kind; then character, text, target, factor of the elements, and perhaps scale and whether it was a heavy blow.</summary>
    public override void GetHandle(object?[] args)
    {
        if (args is not [uint kind, object?[] and [Character character, var text, ..] request, ..])
            return;
        var data = new CharacterHeadFlyData(kind, $"{text}");
        if (_Dictionary.TryGetValue(character, out var waiting))
        {
            waiting.Add(data);
            return;
        }
        _Dictionary.Add(character, waiting = [data]);
        Lifetimes.Battle.Start(Fly(kind, request, character, waiting));
    }

    private IEnumerator Fly(uint kind, object?[] request, Character character, List<CharacterHeadFlyData> waiting)
    {
        try
        {
            var target = request.ElementAtOrDefault(2) as Vector3? ?? Vector3.Zero;
            var factor = Convert.ToSingle(request.ElementAtOrDefault(3) ?? 1);
            var scale = request.ElementAtOrDefault(4) as Vector3? ?? Vector3.One;
            var isThump = request.ElementAtOrDefault(5) is true;
            while (waiting.Count > 0)
            {
                List<Vector3> positions = kind == EFlyType.eFlyType_AddBuff && target != Vector3.Zero ? [target] : [];
                GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFly,
                    [waiting[0].mEFlyStrType, new[] { waiting[0].mflystring }, character, positions, factor, scale, isThump]);
                yield return Wait.Seconds(Pause);
                waiting.RemoveAt(0);
            }
        }
        finally
        {
            // Whatever was wrong with one text, the next must not wait for ever.
            _Dictionary.Remove(character);
        }
    }
}
