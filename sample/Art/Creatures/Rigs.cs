namespace Sample.Art;

/// <summary>Skeletons by plan of the body. All use the game's bone names, so effects, boards and riders find their places.</summary>
public static class Rigs
{
    /// <param name="hip">Height of the hips.</param>
    /// <param name="shoulder">Height and half width of the shoulders.</param>
    /// <param name="head">Middle of the head.</param>
    /// <param name="hand">Where the right hand hangs.</param>
    public static Rig Biped(float hip, Vector2 shoulder, Vector3 head, Vector3 hand, float legsApart)
    {
        var rig = new Rig();
        rig.Add("Bip01", null, new Vector3(0, hip, 0));
        rig.Add("Bip01 Spine", "Bip01", new Vector3(0, hip + (shoulder.x - hip) * 0.25f, 0));
        rig.Add("Bip01 Spine1", "Bip01 Spine", new Vector3(0, hip + (shoulder.x - hip) * 0.65f, 0));
        rig.Add("Bip01 Head", "Bip01 Spine1", new Vector3(0, (shoulder.x + head.y) / 2, head.z));
        var joint = new Vector3(shoulder.y, shoulder.x, 0);
        rig.AddPair("Bip01 # UpperArm", "Bip01 Spine1", joint);
        rig.AddPair("Bip01 # Forearm", "Bip01 # UpperArm", Vector3.Lerp(joint, hand, 0.5f));
        rig.AddPair("Bip01 # Hand", "Bip01 # Forearm", hand);
        rig.AddPair("Bip01 # Thigh", "Bip01", new Vector3(legsApart, hip, 0));
        rig.AddPair("Bip01 # Calf", "Bip01 # Thigh", new Vector3(legsApart, hip * 0.52f, 0.01f));
        rig.AddPair("Bip01 # Foot", "Bip01 # Calf", new Vector3(legsApart, hip * 0.12f, 0));
        rig.Add("Bone_Staff", "Bip01 R Hand", hand);
        rig.AddPair("Bip01 # Finger0", "Bip01 # Hand", hand);
        // Where a rider touches the mount: sitting, sitting sideways, standing and flying. The game turns riders round on the
        // spot, so all of them lie on the body's own axis.
        rig.Add("Bone_Zuoqi", "Bip01", new Vector3(0, hip - 0.08f, 0));
        rig.Add("Bone_Zuoqi_1", "Bip01", new Vector3(0, hip - 0.08f, 0));
        rig.Add("Bone_Yun", "Bip01", Vector3.Zero);
        rig.Add("Bone_Chibang", "Bip01", new Vector3(0, hip - 0.16f, 0));
        AddSockets(rig, head, new Vector3(0, shoulder.x, 0.15f));
        return rig;
    }

    /// <param name="hips">Middle of the hind part.</param>
    /// <param name="chest">Middle of the front part.</param>
    public static Rig Quadruped(Vector3 hips, Vector3 chest, Vector3 head, float legsApart, Vector3 tail)
    {
        var rig = new Rig();
        rig.Add("Bip01", null, hips);
        rig.Add("Bip01 Spine", "Bip01", Vector3.Lerp(hips, chest, 0.45f));
        rig.Add("Bip01 Spine1", "Bip01 Spine", chest);
        rig.Add("Bip01 Neck", "Bip01 Spine1", Vector3.Lerp(chest, head, 0.4f));
        rig.Add("Bip01 Head", "Bip01 Neck", Vector3.Lerp(chest, head, 0.8f));
        foreach (var (upper, lower, end, at) in new[]
        {
            ("Bip01 # UpperArm", "Bip01 # Forearm", "Bip01 # Hand", chest), ("Bip01 # Thigh", "Bip01 # Calf", "Bip01 # Foot", hips),
        })
        {
            rig.AddPair(upper, at == chest ? "Bip01 Spine1" : "Bip01", new Vector3(legsApart, at.y * 0.85f, at.z));
            rig.AddPair(lower, upper, new Vector3(legsApart, at.y * 0.42f, at.z));
            rig.AddPair(end, lower, new Vector3(legsApart, at.y * 0.1f, at.z + 0.02f));
        }
        rig.AddPair("Bip01 # Finger0", "Bip01 # Hand", new Vector3(legsApart, 0, chest.z + 0.05f));
        AddTail(rig, "Bip01", hips + new Vector3(0, 0.03f, -0.12f), tail);
        AddSaddle(rig, Vector3.Lerp(hips, chest, 0.5f) + new Vector3(0, hips.y * 0.42f, 0));
        AddSockets(rig, head, chest);
        return rig;
    }

    /// <summary>A body without legs to speak of, with wings or fins if a place for them is given.</summary>
    public static Rig Floater(Vector3 body, Vector3 head, Vector3? wing, Vector3 wingTip, Vector3 tail, Vector3? saddle = null)
    {
        var rig = new Rig();
        rig.Add("Bip01", null, body);
        rig.Add("Bip01 Spine", "Bip01", body);
        rig.Add("Bip01 Spine1", "Bip01 Spine", Vector3.Lerp(body, head, 0.4f));
        rig.Add("Bip01 Head", "Bip01 Spine1", Vector3.Lerp(body, head, 0.8f));
        if (wing is { } root)
        {
            rig.AddPair("Wing # 1", "Bip01 Spine1", root);
            rig.AddPair("Wing # 2", "Wing # 1", Vector3.Lerp(root, wingTip, 0.5f));
        }
        foreach (var end in new[] { "Hand", "Foot", "Finger0" })
            rig.AddPair($"Bip01 # {end}", "Bip01", new Vector3(0.15f, end == "Hand" ? body.y : 0.04f, 0.1f));
        AddTail(rig, "Bip01", body + new Vector3(0, 0, -0.1f), tail);
        AddSaddle(rig, saddle ?? body + new Vector3(0, 0.12f, 0));
        AddSockets(rig, head, body);
        return rig;
    }

    // The game seats riders backwards and turns them round.
    private static void AddSaddle(Rig rig, Vector3 place) => rig.Add("Bone_Mount", "Bip01 Spine", place, 180);

    private static void AddTail(Rig rig, string parent, Vector3 root, Vector3 tip)
    {
        rig.Add("Tail1", parent, root);
        rig.Add("Tail2", "Tail1", Vector3.Lerp(root, tip, 0.35f));
        rig.Add("Tail3", "Tail2", Vector3.Lerp(root, tip, 0.7f));
    }

    private static void AddSockets(Rig rig, Vector3 head, Vector3 chest)
    {
        rig.Add("Bone_Mouth", "Bip01 Head", head + new Vector3(0, -0.08f, 0.12f));
        rig.Add("Effect1", "Bip01 Head", head + new Vector3(0, 0.3f, 0));
        rig.Add("Effect2", "Bip01 Spine1", chest);
        rig.Add("Effect3", "Bip01 R Hand", rig.At("Bip01 R Hand"));
        rig.Add("Effect4", "Bip01 L Hand", rig.At("Bip01 L Hand"));
        rig.Add("Effect5", "Bip01", new Vector3(0, 0.02f, 0));
    }
}
