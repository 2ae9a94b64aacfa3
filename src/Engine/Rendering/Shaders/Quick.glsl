// Widgets, letters and particles: one texture, corner colours and up to two clip regions.
uniform sampler2D DrawTexture;
uniform int DrawTextureKind;
uniform vec4 Clips[6];
uniform vec4 _Color;

#ifdef VERTEX
out vec4 tint;
out vec2 uv;
out vec4 inside;

void main()
{
    vec4 point = vec4(Position, 1.0);
    tint = Color * _Color;
    uv = Uv;
    inside = vec4(dot(Clips[0], point), dot(Clips[1], point), dot(Clips[3], point), dot(Clips[4], point));
    gl_Position = toPicture(Position);
#ifdef ON_GROUND
    // A flat picture lies on slopes, too: its depth is that of a place nearer to the eye.
    vec4 nearer = toPicture(Position + normalize(EYE - Position) * 0.45);
    gl_Position.z = nearer.z / nearer.w * gl_Position.w;
#endif
}
#else
in vec4 tint;
in vec2 uv;
in vec4 inside;

void main()
{
    vec4 color = texture(DrawTexture, uv);
    if (DrawTextureKind == 1 && color.a > 0.0)
        color.rgb /= color.a;
#ifdef GRAY
    color.rgb = vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11)));
#endif
    vec4 reach = clamp((1.0 - abs(inside)) * vec4(Clips[2].xy, Clips[5].xy), 0.0, 1.0);
    Result = color * tint;
    Result.a *= reach.x * reach.y * reach.z * reach.w;
}
#endif
